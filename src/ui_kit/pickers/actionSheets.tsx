import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { DialogBuilder } from "../dialog/DialogBuilder";
import { type ListDialogItem, scrolledToChosen } from "../dialog/ListDialogBuilder";
import { LongList } from "../lists/LongList";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";

const ROW_HEIGHT = 56;

type OnSelect = (text: string) => void;

/** Shows a few choices on a card at the bottom, with the button "取 消". An empty title takes no space. */
export function showActionSheetPicker(
  title: string,
  items: ListDialogItem[],
  onSelect: OnSelect,
  { listHeight = 2 * ROW_HEIGHT }: { listHeight?: number } = {},
): DialogBuilder {
  return showCards({ title, titleHeight: title === "" ? 0 : 68, items, listHeight, onSelect });
}

/** Shows a long list of choices on a card at the bottom, such as types of ID documents or countries. */
export function showCertificateTypePicker(
  items: ListDialogItem[],
  onSelect: OnSelect,
  { title = "请选择证件类型" }: { title?: string } = {},
): DialogBuilder {
  return showCards({ title, titleHeight: 48, items, listHeight: 276, onSelect });
}

interface Cards {
  title: string;
  titleHeight: number;
  items: ListDialogItem[];
  listHeight: number;
  onSelect: OnSelect;
}

function showCards({ title, titleHeight, items, listHeight, onSelect }: Cards): DialogBuilder {
  return showCardSheet((dialog) => (
    <View style={{ height: titleHeight + listHeight }}>
      {titleHeight > 0 && (
        <View style={[styles.centred, { height: titleHeight }]}>
          <Label size={13} color="#6D6D6D">
            {title}
          </Label>
        </View>
      )}
      <LongList
        data={items}
        estimatedItemSize={ROW_HEIGHT}
        initialScrollIndex={scrolledToChosen(items)}
        style={{ height: listHeight }}
        renderItem={({ item: { text = "", isChosen } }) => (
          <Touchable
            onPress={() => dialog.closeThen(() => onSelect(text))}
            aria-selected={isChosen}
            style={[styles.row, styles.centred, { height: Math.min(ROW_HEIGHT, listHeight) }]}
          >
            <Label size={18} color={isChosen ? AppColors.brandRed : undefined}>
              {text}
            </Label>
          </Touchable>
        )}
      />
    </View>
  ));
}

/** Shows any view on a card at the bottom, with the button "取 消". */
export function showCardSheet(card: (dialog: DialogBuilder) => ReactNode): DialogBuilder {
  const dialog = new DialogBuilder();
  dialog.gravity = "bottom";
  dialog.slideIn = true;
  dialog.width = "fill";
  dialog.margin = { left: 20, right: 20, bottom: 50 };
  dialog.backgroundColor = "transparent";
  dialog.add(<View style={[styles.card, { marginBottom: 10 }]}>{card(dialog)}</View>);
  dialog.add(
    <Touchable onPress={() => dialog.dismiss()} style={[styles.card, styles.centred, { height: 56 }]}>
      <Label size={18} weight="500" color={AppColors.brandRed}>
        取 消
      </Label>
    </Touchable>,
  );
  return dialog.show();
}

const styles = StyleSheet.create({
  card: { alignSelf: "stretch", overflow: "hidden", borderRadius: 8, backgroundColor: AppColors.white },
  centred: { alignItems: "center", justifyContent: "center" },
  row: { borderTopWidth: 0.5, borderTopColor: "rgba(0, 0, 0, 0.12)", paddingHorizontal: 16 },
});
