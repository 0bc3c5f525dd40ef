import { StyleSheet } from "react-native";
import type { UserPaymentVO } from "@/api/trade/purchase";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { Touchable } from "@/ui_kit/views/Touchable";
import { payChannelNote, payChannelTitle } from "./payChannels";

interface PaymentRowProps {
  payment: UserPaymentVO | undefined;
  onPress: () => void;
  titleOf?: (payment: UserPaymentVO) => string;
  /** Returns the text below the name of the payment method. */
  noteOf?: (payment: UserPaymentVO) => string;
}

/** Shows the payment method, or that there is none. A tap lets the user choose another one. */
export function PaymentRow({ payment, onPress, titleOf = payChannelTitle, noteOf = payChannelNote }: PaymentRowProps) {
  return (
    <Touchable onPress={onPress} style={styles.row}>
      {payment && <BankLogo address={payment.bankLogo} />}
      {payment ? (
        <TitledCell title={titleOf(payment)} subtitle={noteOf(payment)} />
      ) : (
        <TitledCell title="现有支付方式不支持当前交易" titleStyle={styles.none} subtitle="请添加其他支付方式" />
      )}
      <Picture name="static/images/chevronrightgray.png" size={20} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 8 },
  none: { fontSize: 14, color: AppColors.textBody },
});
