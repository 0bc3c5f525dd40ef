/** The fund of a page. Both texts come from the page before, so they are known before anything is loaded. */
export interface FundShown {
  code: string;
  name: string;
}
