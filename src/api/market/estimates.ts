import { listReply, recordReply } from "@/core/net/BaseApi";
import { Field, integer, list, type RecordOf, real, record, text, truth } from "@/core/record";
import { timeStamp } from "@/core/time";
import { FundSeriesVO } from "../trade/series";
import { get } from "./marketService";

/** Reads milliseconds since the epoch as a time in China, such as "2026-01-05 08:03:09". */
const moment = new Field<string>(
  (value) => timeStamp(new Date(integer.read(value))),
  (value) => value,
);
/** A shorter form of `moment`, such as "01-05 08:03". */
const shortMoment = new Field<string>((value) => moment.read(value).slice(5, 16), moment.write);

/** Estimates of a fund's net value in the course of the day. */
export const NavEstimateLineVO = record({
  estimatedNav: real,
  estimatedDateShort: shortMoment.from("estimatedDate"),
  estimatedDateFull: moment.from("estimatedDate"),
  /** In percent. */
  estimatedChange: real,
  /** Whether more estimates will follow today. */
  estimatedNavUpdatable: truth,
  /** The first series holds one estimate for each minute. */
  seriesList: list(FundSeriesVO),
});
export type NavEstimateLineVO = RecordOf<typeof NavEstimateLineVO>;

/** A percentage, rounded to two decimals. A value of another type is read as 0. */
const percent = new Field<number>(
  (value) => (typeof value === "number" ? Number(value.toFixed(2)) : 0),
  (value) => value,
);

/** How often purchases of a fund were in profit: `percent` of them, after the holding time `name`, such as one year. */
export const ProfitChanceVO = record({ name: text, percent: percent.or(0) });
export type ProfitChanceVO = RecordOf<typeof ProfitChanceVO>;

export const estimatesApi = {
  getNavEstimateLine: (productCode: string) =>
    get("/market/fund/navEstimateLineChart", recordReply(NavEstimateLineVO), { productCode }),

  getProfitChance: (productCode: string) =>
    get("/market/fund/profitChance", listReply(ProfitChanceVO), { productCode }),
};
