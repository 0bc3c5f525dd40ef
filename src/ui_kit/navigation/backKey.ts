import { BackHandler } from "react-native";

/** Calls `handle` each time the user presses the back key. If it returns false, the system handles the press. */
export function listenToBackKey(handle: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", handle);
  return () => subscription.remove();
}

/** Closes the app on Android. iOS has no function for this. */
export function exitApp(): void {
  BackHandler.exitApp();
}
