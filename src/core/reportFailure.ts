import { LogType, LogWriter } from "./appLog";
import { debugPrint } from "./log";
import { ApiError } from "./net/envelope";
import { WrongKindError } from "./record";

/** The stack's lines that say where in the code an error occurred. The lines before them quote its message. */
const FRAMES = /^\s*at .+$/gm;
const MOST_FRAMES = 5;

/**
 * Logs on the phone what has failed and where in the code. Messages of errors are left out, because they may quote what
 * somebody has typed or received.
 */
export function reportFailure(where: string, error: unknown): void {
  const entry = `failure-${where}-${describe(error)}`;
  debugPrint(entry);
  LogWriter.write(entry, LogType.failure);
}

/** Logs a failure of `work`, and passes it on to the caller. */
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
  // This message can be logged, because it contains only the name of a field and its expected type.
  if (error instanceof WrongKindError) return error.message;
  if (!(error instanceof Error)) return typeof error;
  const { name, code = "", stack } = error as Error & { code?: unknown };
  const frames = stack?.match(FRAMES) ?? [];
  return [name, code, ...frames.slice(0, MOST_FRAMES).map((frame) => frame.trim())].filter(Boolean).join(" ");
}
