import type { TabName } from "./tabs";

/** What `HomePage` does when it opens. */
export interface HomeArguments {
  /** The tab to select. Without it, or if the tab isn't shown, 关注 is selected. */
  initTab?: TabName;
  /** The kind of page that a tapped advert opens, such as "JUMP_FUND". The next fields are its arguments. */
  whetherJump?: string;
  productCode?: string;
  productName?: string;
  webLink?: string;
  title?: string;
  webIsFullScreen?: boolean;
  /** "success" shows a dialog about the reward for opening an account, or for registering. */
  openStatus?: string;
  registerStatus?: string;
}
