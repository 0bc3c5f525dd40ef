import type { ConversionParams } from "./bridge/sellConvert";

/** The functions of the app's features that web pages can use. */
export interface WebFeatures {
  /** Calls `onPass` if the user may trade. Otherwise the user is told why not. */
  checkBeforeTrade(onPass: () => void, fundRiskLevel?: number): void;
  /**
   * Opens the trade page. After the purchase, the result page calls `onDone`. If `onDone` is missing, the tab 我的 opens.
   */
  entryFundPurchaseSubscribePage(
    code: string,
    fundRiskLevel: number | undefined,
    onDone?: (hasBought: boolean, orderNo: string) => void,
  ): void;
  entryAipPage(code: string, name: string, fundRiskLevel?: number): void;
  sellOrConvert(sale: ConversionParams): void;
  /** Shows the gift card that the user got for reward points. */
  showExchangedCardsDialog(cardNumber: string, cardPassword: string, onConfirm: () => void): void;
}

export const webFeatures = {} as WebFeatures;

/** Sets the functions of `webFeatures`. Called once, when the app starts. */
export function provideWebFeatures(features: WebFeatures): void {
  Object.assign(webFeatures, features);
}
