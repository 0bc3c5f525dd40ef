import { ScrollView, StyleSheet, View } from "react-native";
import type { RemitCardVO } from "@/api/user/bankCards";
import { bottomSheet, SheetHeader } from "@/ui_kit/dialog/bottomSheet";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { Loader } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";

export const CARDS_FAILED = "获取可用银行卡信息失败，请稍后重试";

const keyOf = ({ bankSerial, displayName }: RemitCardVO) => `${bankSerial}${displayName}`;

/** Lets the user choose a card for remittances (汇款). Cards for which they are already enabled can't be chosen. */
export function showRemitCardPicker(
  cards: Loader<RemitCardVO[]>,
  chosen: RemitCardVO | undefined,
  onChoose: (card: RemitCardVO) => void,
): void {
  const dialog = bottomSheet();
  dialog.add(<SheetHeader title="请选择开通汇款账户" onClose={() => dialog.dismiss()} />);
  dialog.add(
    <ScrollView style={styles.list}>
      <LoadedContent loader={cards} failure={CARDS_FAILED} empty={<EmptyText text="暂无可开通汇款的银行卡" />}>
        {(shown) =>
          shown.map((card) => (
            <CardRow
              key={keyOf(card)}
              card={card}
              isChosen={chosen !== undefined && keyOf(card) === keyOf(chosen)}
              onPress={() => dialog.closeThen(() => onChoose(card))}
            />
          ))
        }
      </LoadedContent>
    </ScrollView>,
  );
  dialog.show();
}

function CardRow({ card, isChosen, onPress }: { card: RemitCardVO; isChosen: boolean; onPress: () => void }) {
  const { logo, displayName = "--", remitAdded } = card;
  return (
    <Touchable disabled={remitAdded} aria-selected={isChosen} onPress={onPress} style={styles.row}>
      <BankLogo address={logo} />
      <View style={styles.texts}>
        <Label weight="500" color={remitAdded ? AppColors.textHint : AppColors.textPrimary}>
          {displayName}
        </Label>
        {remitAdded && (
          <Label size={11} weight="500" color={AppColors.orange}>
            汇款方式已开通
          </Label>
        )}
      </View>
      {isChosen && <Picture name="static/images/ic_channel_check.png" size={20} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  list: { alignSelf: "stretch", maxHeight: 340, flexGrow: 0, marginBottom: 50 },
  row: {
    height: 70,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    marginHorizontal: 16,
    borderBottomWidth: 0.5,
    borderBottomColor: AppColors.shadow,
  },
  texts: { flex: 1, gap: 2 },
});
