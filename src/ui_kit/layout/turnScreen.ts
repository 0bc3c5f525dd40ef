import { lockAsync, OrientationLock } from "expo-screen-orientation";

/** The side of the phone that is at the top in landscape. */
export type Side = "left" | "right";

const locks = { left: OrientationLock.LANDSCAPE_LEFT, right: OrientationLock.LANDSCAPE_RIGHT };

/** Turns the screen to landscape, or to portrait if there is no `side`. */
export function turnScreen(side: Side | undefined): void {
  lockAsync(side ? locks[side] : OrientationLock.PORTRAIT_UP).catch(() => {});
}
