import type { PageName } from "@/ui_kit/navigation/pages";
import type { FirstPage } from "./firstPage";

/** For development: `?open=FundDetailPage&args={"code":"000001"}` starts with that page. */
export function firstPage(): FirstPage {
  const address = new URLSearchParams(location.search);
  const args = address.get("args");
  return { name: (address.get("open") ?? "LaunchPage") as PageName, args: args ? JSON.parse(args) : undefined };
}
