interface Timer {
  at: number;
  run: () => void;
}

/**
 * The time on a simulated phone. It only passes while the phone has nothing else to do, so animations take no real
 * time, and a slow machine causes no timeout.
 */
export class Clock {
  /** In milliseconds since the app was started. */
  now = 0;
  private timers = new Map<number, Timer>();
  private lastId = 0;
  private awaited = new Set<Promise<unknown>>();
  private hasStopped = false;

  after(delay: number, run: () => void): number {
    this.lastId++;
    this.timers.set(this.lastId, { at: this.now + Math.max(delay || 0, 1), run });
    return this.lastId;
  }

  every(delay: number, run: () => void): number {
    const again = () => {
      this.timers.set(id, { at: this.now + Math.max(delay || 0, 1), run: again });
      run();
    };
    const id = this.after(delay, again);
    return id;
  }

  cancel(id: number): void {
    this.timers.delete(id);
  }

  /** Stops the time for good. No timer runs any more. */
  stop(): void {
    this.hasStopped = true;
  }

  /** Stops the time until `work`, such as a request, is done. */
  async hold<T>(work: Promise<T>): Promise<T> {
    this.awaited.add(work);
    return work.finally(() => this.awaited.delete(work));
  }

  /** Lets this much time pass, and runs the timers that are due. */
  async pass(duration: number): Promise<void> {
    const end = this.now + duration;
    for (;;) {
      await this.workIsDone();
      const [id, next] = this.next();
      if (this.hasStopped || !next || next.at > end) break;
      this.timers.delete(id);
      this.now = Math.max(this.now, next.at);
      next.run();
    }
    this.now = end;
  }

  private next(): [number, Timer | undefined] {
    let first: [number, Timer | undefined] = [0, undefined];
    for (const [id, timer] of this.timers) if (!first[1] || timer.at < first[1].at) first = [id, timer];
    return first;
  }

  private async workIsDone(): Promise<void> {
    do {
      await Promise.allSettled(this.awaited);
      await new Promise(setImmediate);
    } while (this.awaited.size > 0);
  }
}
