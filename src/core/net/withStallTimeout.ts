import { ApiError, ReplyCode, TIMED_OUT } from "./envelope";

/**
 * Runs a large transfer, and aborts it only if it makes no progress for `patience` milliseconds. `transfer` must end on
 * `signal`, and call `onMoved` whenever some more data has gone through.
 */
export async function withStallTimeout<T>(
  patience: number,
  transfer: (signal: AbortSignal, onMoved: () => void) => Promise<T>,
): Promise<T> {
  const standstill = new AbortController();
  const watch = () => setTimeout(() => standstill.abort(), patience);
  let timer = watch();
  try {
    return await transfer(standstill.signal, () => {
      clearTimeout(timer);
      timer = watch();
    });
  } catch (error) {
    throw standstill.signal.aborted ? new ApiError({ code: ReplyCode.noReply, message: TIMED_OUT }) : error;
  } finally {
    clearTimeout(timer);
  }
}
