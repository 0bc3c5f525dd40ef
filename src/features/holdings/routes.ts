declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** How the dividends of a held fund are paid. The code is that of the holding's record. */
    DividendMethodPage: Page<{ code: string; dividendTypeCode?: string; modifiable: boolean }>;
  }
}
