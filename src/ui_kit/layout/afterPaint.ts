import { startTransition, useEffect, useState } from "react";

/**
 * Calls `action` once the next frame is on the screen, so that the frame isn't delayed. Returns a function that cancels
 * this.
 */
export function afterPaint(action: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const frame = requestAnimationFrame(() => {
    timer = setTimeout(action);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}

/**
 * Returns false for a view's first frame, and true afterwards. The first frame comes sooner if it leaves out what isn't
 * needed at once.
 */
export function useIsPainted(): boolean {
  const [isPainted, setIsPainted] = useState(false);
  useEffect(() => afterPaint(() => setIsPainted(true)), []);
  return isPainted;
}

/** Returns `value` with a delay: the earlier value, until a frame that was drawn for the new one is on the screen. */
export function usePainted<T>(value: T): T {
  const [painted, setPainted] = useState(() => value);
  useEffect(() => afterPaint(() => startTransition(() => setPainted(() => value))), [value]);
  return painted;
}
