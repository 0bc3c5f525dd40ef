import type { AppVersionVO } from "@/api/market/version";
import { addresses } from "@/core/config/addresses";

/** Returns a package's address, and its version for use in a file name. Throws if the address isn't safe. */
export function packageOf({ downloadAddress = "", version = "" }: Pick<AppVersionVO, "downloadAddress" | "version">) {
  // The fund house's own file server is allowed too, because it doesn't use HTTPS during development.
  const isTrusted = ["https://", `${addresses.files}/`].some((start) => downloadAddress.startsWith(start));
  if (!isTrusted) throw new Error("The package doesn't come over HTTPS");
  return { address: downloadAddress, version: version.replace(/[^\w.-]/g, "") };
}
