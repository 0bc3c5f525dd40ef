import type { AppVersionVO } from "@/api/market/version";
import { addresses } from "@/core/config/addresses";

/** Where the package is and what its file is named by. Nobody may slip in another one, nor choose its folder. */
export function packageOf({ downloadAddress = "", version = "" }: Pick<AppVersionVO, "downloadAddress" | "version">) {
  // While developing, the app's own files don't come over HTTPS either.
  const isTrusted = ["https://", `${addresses.files}/`].some((start) => downloadAddress.startsWith(start));
  if (!isTrusted) throw new Error("The package doesn't come over HTTPS");
  return { address: downloadAddress, version: version.replace(/[^\w.-]/g, "") };
}
