/** The fund that a page is about, as whoever opened the page knows it. */
export interface FundShown {
  code: string;
  name: string;
}
