import type { PageName } from "@/ui_kit/navigation/pages";
import { pageAtStart } from "./launch/launch";

export interface FirstPage {
  name: PageName;
  args?: unknown;
}

export function firstPage(): FirstPage {
  return { name: pageAtStart() };
}
