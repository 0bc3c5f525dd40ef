/** In pixels. A finger that has moved less than this doesn't pull the list yet. */
const SLOP = 6;

interface Pull {
  onMove: (distance: number) => void;
  onRelease: (distance: number) => void;
}

/** Reports when a finger or the mouse pulls down a list in `area` that is at its top. For browsers. */
export function listenToPull(area: HTMLElement, { onMove, onRelease }: Pull): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  let start: { x: number; y: number } | undefined;
  let distance = 0;

  const press = ({ clientX: x, clientY: y }: MouseEvent | Touch, target: EventTarget | null) => {
    start = isScrolled(target as HTMLElement, area) ? undefined : { x, y };
    distance = 0;
  };
  const move = ({ clientX, clientY }: MouseEvent | Touch, event: Event) => {
    if (!start) return;
    const [right, down] = [clientX - start.x, clientY - start.y];
    const isPulling = distance > 0 || (down > SLOP && down > Math.abs(right));
    if (isPulling) {
      event.preventDefault();
      // The further the user pulls, the less the list follows.
      distance = Math.max(down - SLOP, 1) ** 0.85;
      onMove(distance);
    } else if (Math.hypot(right, down) > SLOP) {
      start = undefined;
    }
  };
  const release = () => {
    if (start && distance > 0) onRelease(distance);
    start = undefined;
  };

  area.addEventListener("touchstart", (event) => event.touches[0] && press(event.touches[0], event.target), { signal });
  area.addEventListener("touchmove", (event) => event.touches[0] && move(event.touches[0], event), {
    signal,
    passive: false,
  });
  area.addEventListener("touchend", release, { signal });
  area.addEventListener("touchcancel", release, { signal });
  area.addEventListener("mousedown", (event) => press(event, event.target), { signal });
  window.addEventListener("mousemove", (event) => move(event, event), { signal });
  window.addEventListener("mouseup", release, { signal });
  // The end of a pull must not press the row under the mouse.
  area.addEventListener("click", (event) => distance > 0 && event.stopPropagation(), { signal, capture: true });
  return () => listening.abort();
}

function isScrolled(target: HTMLElement | null, area: HTMLElement): boolean {
  for (let element = target; element && element !== area; element = element.parentElement) {
    if (element.scrollTop > 0) return true;
  }
  return false;
}
