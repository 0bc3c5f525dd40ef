import { Field, text } from "./record";
import { parseDateTime, timeStamp } from "./time";

/**
 * Milliseconds since the epoch, of a date that the back-end writes as a text. One that can't be read is unset: a
 * date that can't be shown must not make a failure of what succeeded.
 */
export const moment = new Field<number | undefined>(
  (value) => parseDateTime(text.read(value))?.getTime(),
  (value = 0) => timeStamp(new Date(value)),
);
