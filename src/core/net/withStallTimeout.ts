import { ApiError, ReplyCode, TIMED_OUT } from "./envelope";

/**
 * For what is large: a transfer may take its time as long as it moves, and is given up when it has stood still for
 * `patience`. It is given what ends it, and what to call whenever some more has arrived.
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
