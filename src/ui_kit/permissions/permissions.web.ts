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
 * Simulates a phone in the browser. Its user allows everything, unless `window.simulatedPermissions` has another
 * answer, such as `{ camera: "permanentlyDenied" }`.
 */
export const permissions: Permissions = {
  status: async (permission) => (asked.has(permission) ? answer(permission) : "denied"),
  async request(permission) {
    // A quick user takes this long to answer.
    await pause(600);
    asked.add(permission);
    return answer(permission);
  },
  openSettings() {},
};
