import type { ListDialogItem } from "../dialog/ListDialogBuilder";
import { RemoteImage } from "../pictures/RemoteImage";
import { AppColors } from "../theme/AppColors";

/** Returns a row for each text. The `chosen` one is marked. */
export function textPickerItems(texts: string[], chosen?: string): ListDialogItem[] {
  return texts.map((text) => ({
    text,
    isChosen: text === chosen,
    padding: { left: 16, top: 6, right: 16, bottom: 6 },
    color: "#9E9E9E",
    size: 16,
  }));
}

/** Returns a row for each bank card, with the logo of the bank. */
export function bankChannelPickerItems(cards: { displayName?: string; logo?: string }[]): ListDialogItem[] {
  return cards.map(({ displayName, logo }) => ({
    text: displayName,
    leading: <RemoteImage address={logo} fit="contain" style={{ width: 24, height: 24 }} />,
    padding: { left: 20, top: 6, right: 20, bottom: 6 },
    color: AppColors.textTitle,
    size: 16,
  }));
}
