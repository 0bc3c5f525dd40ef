const MachineDate = Date;

/** Sets the time of the whole process, in milliseconds since the epoch. The clock runs on from there. */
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

/** Sets the browser's clock to the simulated time, which public/index.html has loaded. */
export function followWorldClock(): void {
  const { clockLead = 0 } = globalThis as { clockLead?: number };
  if (clockLead !== 0) setProcessClock(Date.now() + clockLead);
}
