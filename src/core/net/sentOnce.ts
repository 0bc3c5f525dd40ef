import { Platform } from "react-native";
import { toBase64 } from "../base64";

/**
 * Android's HTTP client sends a text again by itself when the connection breaks before the answer has come: the back-end
 * would be told twice, and the app only what became of the second time. What the client reads from an address, it has once.
 */
export function sentOnce(body: unknown): unknown {
  if (Platform.OS !== "android" || typeof body !== "string") return body;
  return { uri: `data:;base64,${toBase64(new TextEncoder().encode(body))}` };
}
