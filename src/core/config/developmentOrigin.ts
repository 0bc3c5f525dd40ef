import { NativeModules } from "react-native";

/** Returns the address of the development server, which has served this build and also simulates the back-end. */
export function developmentOrigin(): string {
  const scriptAddress: string | undefined = NativeModules.SourceCode?.getConstants?.().scriptURL;
  return /^https?:\/\/[^/]+/.exec(scriptAddress ?? "")?.[0] ?? "http://localhost:8010";
}
