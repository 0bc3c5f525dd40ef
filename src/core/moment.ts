import { Field, text } from "./record";
import { parseDateTime, timeStamp } from "./time";

/**
 * Milliseconds since the epoch, for a date that the back-end writes as a text. An unreadable date becomes `undefined`
 * instead of making the whole reply fail.
 */
export const moment = new Field<number | undefined>(
  (value) => parseDateTime(text.read(value))?.getTime(),
  (value = 0) => timeStamp(new Date(value)),
);
