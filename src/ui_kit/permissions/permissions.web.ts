import { pause } from "@/core/time";
import type { AppPermission, PermissionStatus, Permissions } from "./permissions";

/**
 * A browser plays a phone whose user allows everything when asked. `window.simulatedPermissions`, such as
 * `{ camera: "permanentlyDenied" }`, makes the user answer otherwise.
 */
const asked = new Set<AppPermission>();

function answer(permission: AppPermission): PermissionStatus {
  const { simulatedPermissions } = globalThis as {
    simulatedPermissions?: Partial<Record<AppPermission, PermissionStatus>>;
  };
  return simulatedPermissions?.[permission] ?? "granted";
}

export const permissions: Permissions = {
  status: async (permission) => (asked.has(permission) ? answer(permission) : "denied"),
  async request(permission) {
    // As long as a quick thumb takes.
    await pause(600);
    asked.add(permission);
    return answer(permission);
  },
  openSettings() {},
};
