const MachineDate = Date;

/** For the whole process it is this time now, in milliseconds since the epoch, and the clock runs on from there. */
export function setProcessClock(time: number): void {
  const lead = time - MachineDate.now();
  class LeadingDate extends MachineDate {
    constructor(...fields: unknown[]) {
      super(...((fields.length > 0 ? fields : [LeadingDate.now()]) as []));
    }

    static override now = () => MachineDate.now() + lead;
  }
  globalThis.Date = LeadingDate as DateConstructor;
}

/** The phone shows the world's time, which the browser's page has fetched (public/index.html). */
export function followWorldClock(): void {
  const { clockLead = 0 } = globalThis as { clockLead?: number };
  if (clockLead !== 0) setProcessClock(Date.now() + clockLead);
}
