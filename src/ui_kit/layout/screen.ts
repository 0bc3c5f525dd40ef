import { createContext, useContext } from "react";
import { Dimensions } from "react-native";

/** The app is drawn for this size. */
export const DESIGN = { width: 375, height: 812 };

export interface Screen {
  width: number;
  height: number;
}

/** A wide window shows the app in a phone's shape, so the window's own size is never the app's. */
export function screenIn(window: Screen): Screen {
  return window.width > 500 ? { width: DESIGN.width, height: Math.min(DESIGN.height, window.height) } : window;
}

export const ScreenContext = createContext<Screen>(DESIGN);

/** The size of the space that the app fills. */
export function useScreen(): Screen {
  return useContext(ScreenContext);
}

/** A length of the design, grown or shrunk with the width of the screen. */
export function scaled(length: number): number {
  return (length * screenIn(Dimensions.get("window")).width) / DESIGN.width;
}
