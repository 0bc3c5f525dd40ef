import type { TabName } from "./tabs";

/** What the main tab page is asked to do when it opens. */
export interface HomeArguments {
  /** 关注 without one, or where the one asked for isn't shown. */
  initTab?: TabName;
  /** What a tapped advert leads to, with what the jump needs. */
  whetherJump?: string;
  productCode?: string;
  productName?: string;
  webLink?: string;
  title?: string;
  webIsFullScreen?: boolean;
  /** "success" tells of the reward for an opened account, or for a registration. */
  openStatus?: string;
  registerStatus?: string;
}
