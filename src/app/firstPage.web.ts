import type { PageName } from "@/ui_kit/navigation/pages";
import type { FirstPage } from "./firstPage";
import { pageAtStart } from "./launch/launch";

/** For development: the app opens with the page in its address, as `?open=FundDetailPage&args={"code":"000001"}`. */
export function firstPage(): FirstPage {
  const address = new URLSearchParams(location.search);
  const [name, args] = [address.get("open"), address.get("args")];
  if (name) return { name: name as PageName, args: args ? JSON.parse(args) : undefined };
  return { name: pageAtStart() };
}
