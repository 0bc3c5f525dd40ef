import { type EventType, eventBus } from "./EventBus";

/**
 * Ends what a page or a dialog has begun, such as timers, subscriptions and requests, when the page or dialog closes.
 */
export class Lifetime {
  private endings = new Set<() => void>();
  private over = false;

  get isOver(): boolean {
    return this.over;
  }

  /**
   * Calls `ending` when this lifetime ends, or at once if it is over. Use the returned function to call `ending`
   * earlier.
   */
  add(ending: () => void): () => void {
    if (this.over) {
      ending();
      return ending;
    }
    this.endings.add(ending);
    return () => {
      if (this.endings.delete(ending)) ending();
    };
  }

  /** Calls `action` after this time, unless the lifetime ends first. The returned function cancels the call. */
  after(milliseconds: number, action: () => void): () => void {
    if (this.over) return () => {};
    const timer = setTimeout(() => {
      this.endings.delete(cancel);
      action();
    }, milliseconds);
    const cancel = () => clearTimeout(timer);
    return this.add(cancel);
  }

  every(milliseconds: number, action: () => void): () => void {
    const timer = setInterval(action, milliseconds);
    return this.add(() => clearInterval(timer));
  }

  on<T extends object>(type: EventType<T>, listener: (event: T) => void): () => void {
    return this.add(eventBus.on(type, listener));
  }

  end(): void {
    this.over = true;
    const endings = [...this.endings];
    this.endings.clear();
    for (const ending of endings) ending();
  }
}
