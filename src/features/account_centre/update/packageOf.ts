import type { AppVersionVO } from "@/api/market/version";

/** In a browser the package may lie beside the app. */
const TRUSTED = /^(https:\/\/|\/(?!\/))/;

/** Where the package is and what its file is named by. Nobody may slip in another one, nor choose its folder. */
export function packageOf({ downloadAddress = "", version = "" }: Pick<AppVersionVO, "downloadAddress" | "version">) {
  if (!TRUSTED.test(downloadAddress)) throw new Error("The package doesn't come over HTTPS");
  return { address: downloadAddress, version: version.replace(/[^\w.-]/g, "") };
}
