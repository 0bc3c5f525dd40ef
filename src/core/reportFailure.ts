import { LogType, LogWriter } from "./appLog";
import { debugPrint } from "./log";
import { ApiError } from "./net/envelope";
import { WrongKindError } from "./record";

/** Where in the code it happened; the lines before them quote the message. */
const FRAMES = /^\s*at .+$/gm;
const MOST_FRAMES = 5;

/**
 * Leaves a trace in the phone's own log, which can be fetched from there: what has failed and where. Messages of errors may
 * quote what somebody has typed or received, so they stay out of it.
 */
export function reportFailure(where: string, error: unknown): void {
  const entry = `failure-${where}-${describe(error)}`;
  debugPrint(entry);
  LogWriter.write(entry, LogType.failure);
}

/** Reports when `work` fails. The failure goes on to whoever began it. */
export async function reported<T>(where: string, work: Promise<T>): Promise<T> {
  try {
    return await work;
  } catch (error) {
    reportFailure(where, error);
    throw error;
  }
}

function describe(error: unknown): string {
  if (error instanceof ApiError) return error.cause ? `${error.code}-${describe(error.cause)}` : error.code;
  // Names a field and what it should have been.
  if (error instanceof WrongKindError) return error.message;
  if (!(error instanceof Error)) return typeof error;
  const { name, code = "", stack } = error as Error & { code?: unknown };
  const frames = stack?.match(FRAMES) ?? [];
  return [name, code, ...frames.slice(0, MOST_FRAMES).map((frame) => frame.trim())].filter(Boolean).join(" ");
}
