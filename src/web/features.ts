import type { ConversionParams } from "./bridge/sellConvert";

/** What web pages may ask of the features above them. */
export interface WebFeatures {
  /** Goes on with `onPass` when the user may trade, and otherwise tells why not. */
  checkBeforeTrade(onPass: () => void, fundRiskLevel?: number): void;
  /** With `onDone` the result page leaves the way back to the caller. */
  entryFundPurchaseSubscribePage(
    code: string,
    fundRiskLevel: number | undefined,
    onDone?: (hasBought: boolean, orderNo: string) => void,
  ): void;
  entryAipPage(code: string, name: string, fundRiskLevel?: number): void;
  sellOrConvert(sale: ConversionParams): void;
  /** What the user got for reward points. */
  showExchangedCardsDialog(cardNumber: string, cardPassword: string, onConfirm: () => void): void;
}

export const webFeatures = {} as WebFeatures;

/** Called once, at start. */
export function provideWebFeatures(features: WebFeatures): void {
  Object.assign(webFeatures, features);
}
