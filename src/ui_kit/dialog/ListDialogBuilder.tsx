import type { ReactNode } from "react";
import { StyleSheet, type TextStyle } from "react-native";
import { ScreenFoot } from "../layout/ScreenFoot";
import { LongList } from "../lists/LongList";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";
import { DialogBuilder } from "./DialogBuilder";
import { type Insets, padding } from "./DialogContent";

export const ROW_HEIGHT = 48;

/** One row of a list to choose from. */
export interface ListDialogItem {
  text?: string;
  padding?: Insets;
  /** A small picture before the text. */
  leading?: ReactNode;
  color?: string;
  size?: number;
  weight?: TextStyle["fontWeight"];
  font?: NumberFont;
  /** Whether this is the user's current choice. The row is marked, and the list opens with it in view. */
  isChosen?: boolean;
}

/** Returns the scroll position at which the chosen row is in the middle, or `undefined` if no row is chosen. */
export function scrolledToChosen(items: ListDialogItem[]) {
  const index = items.findIndex(({ isChosen }) => isChosen);
  return index < 0 ? undefined : { index, viewPosition: 0.5 };
}

/**
 * A dialog with a list to choose from. Set its `height`, because the list takes the height that the other parts leave.
 */
export class ListDialogBuilder extends DialogBuilder {
  /** Adds the rows. A tap on a row calls `onTap` with its index, then closes the dialog. */
  addItems(items: ListDialogItem[], onTap: (index: number) => void): this {
    return this.add(
      <LongList
        data={items}
        estimatedItemSize={ROW_HEIGHT}
        initialScrollIndex={scrolledToChosen(items)}
        ListFooterComponent={this.gravity === "bottom" ? <ScreenFoot /> : undefined}
        style={styles.list}
        renderItem={({ item, index }) => (
          <Row
            item={item}
            onPress={() => {
              if (!this.isShowing) return;
              onTap(index);
              this.dismiss();
            }}
          />
        )}
      />,
    );
  }
}

function Row({ item, onPress }: { item: ListDialogItem; onPress: () => void }) {
  const { text = "", leading, padding: space = {}, isChosen, ...look } = item;
  return (
    <Touchable onPress={onPress} aria-selected={isChosen} style={[styles.row, padding(space)]}>
      {leading}
      <Label lineHeight={1.4} style={styles.text} {...look} {...(isChosen && { color: AppColors.brandRed })}>
        {text}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, alignSelf: "stretch" },
  row: { minHeight: ROW_HEIGHT, flexDirection: "row", alignItems: "center", gap: 12, backgroundColor: "#FFFFFF" },
  text: { flexShrink: 1 },
});
