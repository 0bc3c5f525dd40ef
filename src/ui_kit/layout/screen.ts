import { createContext, use, useContext } from "react";
import { Platform } from "react-native";

/** The size of the screen that the app was designed for. */
export const DESIGN = { width: 375, height: 812 };

const WIDEST_PHONE = 500;

export interface Screen {
  width: number;
  height: number;
}

/** Returns the size of the app. In a wide browser window it is the size of a phone, otherwise that of the window. */
export function screenIn(window: Screen): Screen {
  return isWide(window) ? { width: DESIGN.width, height: Math.min(DESIGN.height, window.height) } : window;
}

const isWide = ({ width }: Screen) => Platform.OS === "web" && width > WIDEST_PHONE;

/**
 * Returns the size of the app, and how a browser shows it: framed like a phone, or turned to landscape. Phones turn the
 * whole window by themselves.
 */
export function frameIn(window: Screen, isLandscape: boolean) {
  const isFramed = isWide(window);
  if (!isLandscape || Platform.OS !== "web") {
    return { screen: screenIn(window), isFramed, isTurned: false };
  }
  const [width, height] = isFramed
    ? [Math.min(DESIGN.height, window.width), Math.min(DESIGN.width, window.height)]
    : [window.height, window.width];
  return { screen: { width, height }, isFramed, isTurned: !isFramed };
}

export const ScreenContext = createContext<Screen>(DESIGN);

/** Returns the size of the app. */
export function useScreen(): Screen {
  return useContext(ScreenContext);
}

/** Whether this is a tablet or an unfolded phone, where the app shows more content, not larger content. */
export const isLarge = ({ width, height }: Screen) => Math.min(width, height) > WIDEST_PHONE;

/**
 * Scales a length of the design to the width of the phone. Call it only while rendering, because the width changes when
 * a phone is folded.
 */
export function scaled(length: number): number {
  const screen = use(ScreenContext);
  return isLarge(screen) ? length : (length * Math.min(screen.width, screen.height)) / DESIGN.width;
}

/** Returns the width of the phone's screen, or that of a normal phone if the screen is large. */
export const phoneWidth = () => scaled(DESIGN.width);
