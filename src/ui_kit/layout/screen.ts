import { createContext, use, useContext } from "react";
import { Platform } from "react-native";

/** The app is drawn for this size. */
export const DESIGN = { width: 375, height: 812 };

const WIDEST_PHONE = 500;

export interface Screen {
  width: number;
  height: number;
}

/** Only a browser's wide window shows the app in a phone's shape. A phone gives it the whole screen, however large. */
export function screenIn(window: Screen): Screen {
  return isWide(window) ? { width: DESIGN.width, height: Math.min(DESIGN.height, window.height) } : window;
}

const isWide = ({ width }: Screen) => Platform.OS === "web" && width > WIDEST_PHONE;

/** The app's space, while it stands upright and while a page lies across it. A phone turns its window by itself. */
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

/** The size of the space that the app fills. */
export function useScreen(): Screen {
  return useContext(ScreenContext);
}

/** Whether the screen is that of an unfolded phone or a tablet, which shows more, not larger things. */
export const isLarge = ({ width, height }: Screen) => Math.min(width, height) > WIDEST_PHONE;

/**
 * A length of the design, grown or shrunk with the width of a phone, which is its height on its side. What is drawn
 * with it is drawn anew when the phone is folded, so it is asked for while a view is drawn, and nowhere else.
 */
export function scaled(length: number): number {
  const screen = use(ScreenContext);
  return isLarge(screen) ? length : (length * Math.min(screen.width, screen.height)) / DESIGN.width;
}

/** As wide as the screen of a phone, and no wider on a large one. */
export const phoneWidth = () => scaled(DESIGN.width);
