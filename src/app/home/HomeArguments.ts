import type { TabName } from "./tabs";

/** Says which tab `HomePage` selects, and what else it opens or shows at first. */
export interface HomeArguments {
  /** The tab to select. Without it, or if the tab isn't shown, 关注 is selected. */
  initTab?: TabName;
  /** The kind of page that a tapped advert opens, such as "JUMP_FUND". Its arguments are the next fields. */
  whetherJump?: string;
  productCode?: string;
  productName?: string;
  webLink?: string;
  title?: string;
  webIsFullScreen?: boolean;
  /** "success" shows a dialog about the reward for opening a fund account. */
  openStatus?: string;
  /** "success" shows a dialog about the reward for registering. */
  registerStatus?: string;
}
