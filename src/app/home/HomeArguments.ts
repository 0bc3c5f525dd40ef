/** What the main tab page is asked to do when it opens. */
export interface HomeArguments {
  /** A position among the tabs shown, or the 我的 tab by its name. */
  initTab?: number | "my";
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
