import { list, type RecordOf, record, text } from "@/core/record";

/** The `status` of a step that has been reached. */
export const REACHED = "1";

/** `event` names the step. `x` is the text below it, usually its date. */
export const TimelinePointVO = record({ event: text, x: text, status: text });
export type TimelinePointVO = RecordOf<typeof TimelinePointVO>;

/** How far an order, or the launch of a new fund, has come. */
export const TimelineVO = record({ eventPoints: list(TimelinePointVO).leftOut() });
export type TimelineVO = RecordOf<typeof TimelineVO>;
