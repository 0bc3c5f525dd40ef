/** A class of events. `fire` is given an instance, `on` the class itself. */
// biome-ignore lint/suspicious/noExplicitAny: a constructor may take any arguments
export type EventType<T extends object> = abstract new (...args: any[]) => T;

type Listener = (event: object) => void;

/**
 * Carries events between parts of the app that don't know each other. Events arrive asynchronously, in the order in
 * which they were fired. Only listeners that subscribed before an event was fired get it.
 */
export class EventBus {
  private listeners = new Set<Listener>();

  fire(event: object): void {
    const subscribed = [...this.listeners];
    queueMicrotask(() => {
      for (const listener of subscribed) {
        if (!this.listeners.has(listener)) continue;
        try {
          listener(event);
        } catch (error) {
          // The error is reported as a rejected promise, so that the other listeners still get the event. An error that
          // nobody catches would crash the app on a phone, a rejected promise doesn't.
          Promise.reject(error);
        }
      }
    });
  }

  /** Calls `listener` with each event of this class. The returned function ends the subscription. */
  on<T extends object>(type: EventType<T>, listener: (event: T) => void): () => void {
    return this.onAny((event) => {
      if (event instanceof type) listener(event);
    });
  }

  /** Like `on`, for events of all classes. */
  onAny(listener: Listener): () => void {
    const own: Listener = (event) => listener(event);
    this.listeners.add(own);
    return () => this.listeners.delete(own);
  }
}

export const eventBus = new EventBus();
