/** The fund of a page. Both texts are known before anything is loaded. */
export interface FundShown {
  code: string;
  name: string;
}
