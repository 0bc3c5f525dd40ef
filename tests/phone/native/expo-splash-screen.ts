import { done, type NativeCode, nothing } from "./NativeCode";

export const expoSplashScreen: NativeCode = ({ note }) => {
  const hide = () => note("splash hides");
  return {
    ExpoSplashScreen: {
      preventAutoHideAsync: done,
      internalPreventAutoHideAsync: done,
      internalMaybeHideAsync: async () => hide(),
      hideAsync: async () => hide(),
      hide,
      setOptions: nothing,
    },
  };
};
