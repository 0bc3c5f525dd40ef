import { showContentDialog } from "@/ui_kit/dialog/alerts";

/** Shows the card that the user got for reward points. `onConfirm` closes what lies beneath. */
export async function showExchangedCardsDialog(
  cardNumber: string,
  cardPassword: string,
  onConfirm: () => void,
): Promise<void> {
  const { ExchangedCards } = await import("./ExchangedCards");
  const confirm = () => dialog.closeThen(onConfirm);
  const dialog = showContentDialog(
    <ExchangedCards cardNumber={cardNumber} cardPassword={cardPassword} onConfirm={confirm} />,
  );
}
