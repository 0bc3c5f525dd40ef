import type { Client } from "./clients";

/** Whether an investor's risk type, "01" to "05", covers a fund's risk level, 0 to 4. */
export function riskFits({ risk }: Client, riskLevel: number): boolean {
  return riskLevel < Number(risk?.ability ?? 0);
}
