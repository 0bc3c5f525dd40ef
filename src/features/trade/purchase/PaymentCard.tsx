import { StyleSheet } from "react-native";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { PaymentRow } from "../pay_channels/PaymentRow";

interface PaymentCardProps {
  payment: UserPaymentVO | undefined;
  /** The time by which a remittance must have arrived. */
  dueDate: string | undefined;
  onChoose: () => void;
}

export function PaymentCard({ payment, dueDate, onChoose }: PaymentCardProps) {
  return (
    <SectionCard title="支付方式" style={styles.card}>
      <PaymentRow payment={payment} onPress={onChoose} />
      {payment?.buyChannel === BuyChannel.remittance && dueDate && (
        <Label size={11} lineHeight={1.6} style={styles.due}>
          汇款到账截止时间：
          <Label size={11} color={AppColors.orange} role="link" onPress={() => pushPage("RemittanceOpenPage")}>
            {dueDate}
          </Label>
          ，建议留足汇款时间
        </Label>
      )}
    </SectionCard>
  );
}

const styles = StyleSheet.create({ card: { marginBottom: 0 }, due: { marginTop: 10 } });
