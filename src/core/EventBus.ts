/** A class of events: its instances travel on the bus, its constructor names the kind to listen to. */
// biome-ignore lint/suspicious/noExplicitAny: an event may be made from anything
export type EventType<T extends object> = abstract new (...args: any[]) => T;

type Listener = (event: object) => void;

/**
 * Carries events between parts of the app that don't know each other. Delivery is asynchronous and in
 * the order of firing; who subscribes after an event was fired doesn't get it.
 */
export class EventBus {
  private listeners = new Set<Listener>();

  fire(event: object): void {
    const present = [...this.listeners];
    queueMicrotask(() => {
      for (const listener of present) {
        if (!this.listeners.has(listener)) continue;
        try {
          listener(event);
        } catch (error) {
          // It must not keep the event from the others, nor pass unseen. Thrown by a timer, it would end the app on a phone.
          Promise.reject(error);
        }
      }
    });
  }

  /** Returns the function that ends the subscription. */
  on<T extends object>(type: EventType<T>, listener: (event: T) => void): () => void {
    return this.onAny((event) => {
      if (event instanceof type) listener(event);
    });
  }

  onAny(listener: Listener): () => void {
    const own: Listener = (event) => listener(event);
    this.listeners.add(own);
    return () => this.listeners.delete(own);
  }
}

export const eventBus = new EventBus();
