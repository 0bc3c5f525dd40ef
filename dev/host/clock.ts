const MachineDate = Date;

/** Sets the clock of this process or browser page, in milliseconds since the epoch. The clock runs on from there. */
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

/** Sets the page's clock to the simulated time. public/index.html has loaded `clockLead` before. */
export function followWorldClock(): void {
  const { clockLead = 0 } = globalThis as { clockLead?: number };
  if (clockLead !== 0) setProcessClock(Date.now() + clockLead);
}
