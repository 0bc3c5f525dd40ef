import { Field, text } from "@/core/record";
import { parseDateTime, timeStamp } from "@/core/time";

/**
 * A date text, held as milliseconds since the epoch. One that names no date is unset: a date that can't be shown
 * must not turn a trade that was made into a failed one.
 */
export const moment = new Field<number | undefined>(
  (value) => parseDateTime(text.read(value))?.getTime(),
  (value) => (value === undefined ? null : timeStamp(new Date(value))),
);
