import { list, type RecordOf, real, record, text } from "@/core/record";

/** A mark on a chart, such as one of the user's trades. */
export const FundSeriesEventVO = record({ event: text, status: text, type: text, x: text });
export type FundSeriesEventVO = RecordOf<typeof FundSeriesEventVO>;

export const FundSeriesPointVO = record({ x: text, y: real.or(0), z: real.or(0) });
export type FundSeriesPointVO = RecordOf<typeof FundSeriesPointVO>;

/** One line of a chart. */
export const FundSeriesVO = record({
  data: list(FundSeriesPointVO).leftOut(),
  events: list(FundSeriesEventVO).leftOut(),
  name: text,
});
export type FundSeriesVO = RecordOf<typeof FundSeriesVO>;

export const FundSeriesListVO = record({ seriesList: list(FundSeriesVO).leftOut() });
export type FundSeriesListVO = RecordOf<typeof FundSeriesListVO>;
