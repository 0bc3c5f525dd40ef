import { NativeModules } from "react-native";

/** Where this development build came from; the same server plays the outside world. */
export function developmentOrigin(): string {
  const scriptAddress: string | undefined = NativeModules.SourceCode?.getConstants?.().scriptURL;
  return /^https?:\/\/[^/]+/.exec(scriptAddress ?? "")?.[0] ?? "http://localhost:8010";
}
