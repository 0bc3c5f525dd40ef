import { showContentDialog } from "@/ui_kit/dialog/alerts";

/** Shows the number and password of the gift card that the user got for reward points. */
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
