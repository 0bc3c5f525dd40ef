import type { NativeCode } from "./NativeCode";

export const reactNativeSafeAreaContext: NativeCode = ({ screen }) => ({
  RNCSafeAreaContext: {
    getConstants: () => ({
      initialWindowMetrics: {
        insets: screen.insets,
        frame: { x: 0, y: 0, width: screen.width, height: screen.height },
      },
    }),
  },
});
