import { createContext, useContext } from "react";
import { Dimensions, Platform } from "react-native";

/** The app is drawn for this size. */
export const DESIGN = { width: 375, height: 812 };

export interface Screen {
  width: number;
  height: number;
}

/** A wide window shows the app in a phone's shape, so the window's own size is never the app's. */
export function screenIn(window: Screen): Screen {
  return isWide(window) ? { width: DESIGN.width, height: Math.min(DESIGN.height, window.height) } : window;
}

function isWide({ width, height }: Screen): boolean {
  // A phone that lies on its side isn't one.
  return width > 500 && (Platform.OS === "web" || height > 500);
}

/** The app's space, while it stands upright and while a page lies across it. A phone turns its window by itself. */
export function frameIn(window: Screen, isLandscape: boolean) {
  const isFramed = isWide(window);
  if (!isLandscape || (Platform.OS !== "web" && !isFramed)) {
    return { screen: screenIn(window), isFramed, isTurned: false };
  }
  const [width, height] = isFramed
    ? [Math.min(DESIGN.height, window.width), Math.min(DESIGN.width, window.height)]
    : [window.height, window.width];
  return { screen: { width, height }, isFramed, isTurned: !isFramed };
}

export const ScreenContext = createContext<Screen>(DESIGN);

/** The size of the space that the app fills. */
export function useScreen(): Screen {
  return useContext(ScreenContext);
}

/** A length of the design, grown or shrunk with the width of the screen, which is its height on its side. */
export function scaled(length: number): number {
  const { width, height } = screenIn(Dimensions.get("window"));
  return (length * Math.min(width, height)) / DESIGN.width;
}
