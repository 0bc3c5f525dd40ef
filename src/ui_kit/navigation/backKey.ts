import { BackHandler } from "react-native";

/** Calls `handle` for each press of the system's back key; false leaves the press to the system. */
export function listenToBackKey(handle: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", handle);
  return () => subscription.remove();
}

/** Asks the system to close the app. iOS has no such request. */
export function exitApp(): void {
  BackHandler.exitApp();
}
