import type { PageName } from "@/ui_kit/navigation/pages";

export interface FirstPage {
  name: PageName;
  args?: unknown;
}

export function firstPage(): FirstPage {
  return { name: "LaunchPage" };
}
