/** The fund that a page shows. Its code and name are known before anything is loaded. */
export interface FundShown {
  code: string;
  name: string;
}
