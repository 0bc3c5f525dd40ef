import { ApiError, ReplyCode, TIMED_OUT } from "./envelope";

/**
 * Runs a large transfer, and aborts it only if it makes no progress for `patience` milliseconds. `transfer` must stop
 * when `signal` aborts, and call `onMoved` whenever more data has been transferred.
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
