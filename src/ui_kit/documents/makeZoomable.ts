const LARGEST = 4;
/** In milliseconds. The longest time between the two taps of a double tap. */
const DOUBLE_TAP = 300;
/** In milliseconds. The zoom counts as settled when it hasn't changed for this long. */
const SETTLED_AFTER = 200;

interface Point {
  x: number;
  y: number;
}

/**
 * Lets the user zoom `content` with two fingers, a double tap, or Ctrl and the mouse wheel. The place under the fingers
 * doesn't move. `onSettled` gets the new zoom once it no longer changes.
 */
export function makeZoomable(frame: HTMLElement, content: HTMLElement, onSettled: (zoom: number) => void): () => void {
  let zoom = 1;
  let pinch: { distance: number; zoom: number } | undefined;
  let lastTap = { time: 0, x: 0, y: 0 };
  let settling: ReturnType<typeof setTimeout> | undefined;
  const listening = new AbortController();

  function zoomTo(wanted: number, around: Point): void {
    const next = Math.min(Math.max(wanted, 1), LARGEST);
    const { left, top } = frame.getBoundingClientRect();
    const [x, y, growth] = [around.x - left, around.y - top, next / zoom];
    const moved = { left: (frame.scrollLeft + x) * growth - x, top: (frame.scrollTop + y) * growth - y };
    zoom = next;
    content.style.width = `${zoom * 100}%`;
    frame.scrollTo(moved);
    clearTimeout(settling);
    settling = setTimeout(() => onSettled(zoom), SETTLED_AFTER);
  }

  function on<K extends keyof HTMLElementEventMap>(type: K, handle: (event: HTMLElementEventMap[K]) => void): void {
    frame.addEventListener(type, handle, { passive: false, signal: listening.signal });
  }

  on("touchstart", ({ touches }) => {
    const [one, two] = touches;
    pinch = one && two && { distance: distanceOf(one, two), zoom };
  });
  on("touchmove", (event) => {
    const [one, two] = event.touches;
    if (!pinch || !one || !two) return;
    event.preventDefault();
    const middle = { x: (one.clientX + two.clientX) / 2, y: (one.clientY + two.clientY) / 2 };
    zoomTo((pinch.zoom * distanceOf(one, two)) / pinch.distance, middle);
  });
  on("wheel", (event) => {
    if (!event.ctrlKey) return;
    event.preventDefault();
    zoomTo(zoom * Math.exp(-event.deltaY / 200), { x: event.clientX, y: event.clientY });
  });
  on("click", ({ timeStamp: time, clientX: x, clientY: y }) => {
    const isSecond = time - lastTap.time < DOUBLE_TAP && Math.hypot(x - lastTap.x, y - lastTap.y) < 30;
    lastTap = { time: isSecond ? 0 : time, x, y };
    if (isSecond) zoomTo(zoom > 1 ? 1 : 2, { x, y });
  });

  return () => {
    clearTimeout(settling);
    listening.abort();
  };
}

function distanceOf(one: Touch, two: Touch): number {
  return Math.hypot(one.clientX - two.clientX, one.clientY - two.clientY);
}
