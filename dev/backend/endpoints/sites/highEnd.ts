/*
 * Lists the high-end funds, which other market lists may leave out, and takes applications for
 * accredited status.
 */
import type { Endpoints } from "../../endpoint";
import { fundFigures } from "../../funds/figures";
import { ownClient } from "../../trading/clients";

export function registerHighEnd({ get, post }: Endpoints): void {
  get("/site/highEndProducts", ({ world }) =>
    Object.values(world.funds).flatMap((fund) => {
      if (!fund.highEnd) return [];
      const { code, name, nav, navDate, riskLevel, yearChange, fromStartChange } = fundFigures(fund);
      return { code, name, nav, navDate, riskLevel, yearChange, fromStartChange, ...fund.highEnd };
    }),
  );

  // The application stays under review ("2") until `PATCH /dev/state` changes its status.
  post("/site/applyAccreditation", ({ world, user }) => {
    const client = ownClient(world, user);
    // An investor who is accredited already keeps their status; applying again while waiting
    // changes nothing.
    if (!client.accreditedInvestor) client.accreditedApprovalStatus = "2";
  });
}
