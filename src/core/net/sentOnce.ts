import { Platform } from "react-native";
import { toBase64 } from "../base64";

/**
 * When the connection breaks, Android's HTTP client sends a text body again by itself, so that an order could be
 * carried out twice. A body that it reads from a `data:` address is sent only once.
 */
export function sentOnce(body: unknown): unknown {
  if (Platform.OS !== "android" || typeof body !== "string") return body;
  return { uri: `data:;base64,${toBase64(new TextEncoder().encode(body))}` };
}
