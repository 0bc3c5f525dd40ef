import { lockAsync, OrientationLock } from "expo-screen-orientation";

/** The side of the phone that is up. */
export type Side = "left" | "right";

const locks = { left: OrientationLock.LANDSCAPE_LEFT, right: OrientationLock.LANDSCAPE_RIGHT };

/** Without a side it stands upright. */
export function turnScreen(side: Side | undefined): void {
  lockAsync(side ? locks[side] : OrientationLock.PORTRAIT_UP).catch(() => {});
}
