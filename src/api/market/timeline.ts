import { list, type RecordOf, record, text } from "@/core/record";

/** The status of a step that has been reached. */
export const REACHED = "1";

/** One step of a progress. */
export const TimelinePointVO = record({ event: text, x: text, status: text });
export type TimelinePointVO = RecordOf<typeof TimelinePointVO>;

/** The progress of an order or of a fund's issue. */
export const TimelineVO = record({ eventPoints: list(TimelinePointVO).leftOut() });
export type TimelineVO = RecordOf<typeof TimelineVO>;
