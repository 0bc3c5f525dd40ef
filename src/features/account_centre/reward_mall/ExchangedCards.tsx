import { setStringAsync } from "expo-clipboard";
import { StyleSheet, View } from "react-native";
import { showToast } from "@/ui_kit/dialog/toast";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface ExchangedCardsProps {
  cardNumber: string;
  cardPassword: string;
  onConfirm: () => void;
}

/** In characters. Values of this length or more get a smaller font. */
const LONG_VALUE = 20;

export function ExchangedCards({ cardNumber, cardPassword, onConfirm }: ExchangedCardsProps) {
  return (
    <View>
      <View style={styles.box}>
        {cardNumber !== "" && <Value name="卡号" value={cardNumber} />}
        {cardPassword !== "" && <Value name="密码" value={cardPassword} />}
      </View>
      <Label size={11} color={AppColors.textSecondary} lineHeight={1.5} style={styles.note}>
        关闭后可在沐可商城-兑换记录中查看卡号/卡密
      </Label>
      <Touchable onPress={onConfirm} style={styles.button}>
        <Label size={16} color={AppColors.white}>
          确定
        </Label>
      </Touchable>
    </View>
  );
}

function Value({ name, value }: { name: string; value: string }) {
  const copy = async () => {
    await setStringAsync(value);
    showToast("复制成功");
  };
  return (
    <View style={styles.value}>
      <Label size={12} color={AppColors.textBody}>
        {name}
      </Label>
      <View style={styles.row}>
        <Label size={value.length < LONG_VALUE ? 15 : 13} weight="500" numberOfLines={2} style={styles.text}>
          {value}
        </Label>
        <Touchable label={`复制${name}`} onPress={copy} hitSlop={12} style={styles.copy}>
          <Label size={11} color="#FF6A20">
            复制
          </Label>
        </Touchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 5, minHeight: 20, padding: 10, borderRadius: 4, backgroundColor: AppColors.pageBackground },
  value: { gap: 5 },
  row: { flexDirection: "row", alignItems: "center" },
  text: { flex: 6 },
  copy: { flex: 1, alignItems: "flex-end" },
  note: { marginTop: 8 },
  button: {
    height: 40,
    marginTop: 25,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 20,
    backgroundColor: "#6E00DA",
  },
});
