import type { PageName } from "@/ui_kit/navigation/pages";
import { enterAtOnce } from "./launch/launch";

export interface FirstPage {
  name: PageName;
  args?: unknown;
}

/** The tabs themselves, when nothing stands before them. */
export function firstPage(): FirstPage {
  return { name: enterAtOnce() ? "HomePage" : "LaunchPage" };
}
