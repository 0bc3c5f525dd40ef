import { pause } from "@/core/time";
import type { AppPermission, PermissionStatus, Permissions } from "./permissions";

const asked = new Set<AppPermission>();

function answer(permission: AppPermission): PermissionStatus {
  const { simulatedPermissions } = globalThis as {
    simulatedPermissions?: Partial<Record<AppPermission, PermissionStatus>>;
  };
  return simulatedPermissions?.[permission] ?? "granted";
}

/**
 * Simulates a phone whose user allows everything. `window.simulatedPermissions` can change that, for example to
 * `{ camera: "permanentlyDenied" }`.
 */
export const permissions: Permissions = {
  status: async (permission) => (asked.has(permission) ? answer(permission) : "denied"),
  async request(permission) {
    // Simulates a user who answers quickly.
    await pause(600);
    asked.add(permission);
    return answer(permission);
  },
  openSettings() {},
};
