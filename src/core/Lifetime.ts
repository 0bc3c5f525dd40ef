import { type EventType, eventBus } from "./EventBus";

/** Ends together what a page or a dialog has begun: timers, subscriptions, requests under way. */
export class Lifetime {
  private endings = new Set<() => void>();
  private over = false;

  get isOver(): boolean {
    return this.over;
  }

  /** Ends `ending` with this lifetime, or at once when that is over already. */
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

  /** Returns the function that cancels the call. */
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
