import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { doubleText } from "@/core/text";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { Touchable } from "@/ui_kit/views/Touchable";
import { cardLimits } from "./payChannels";

interface PayChannelRowProps {
  payment: UserPaymentVO;
  title: string;
  isCurrent: boolean;
  /** Why the payment method can't pay the amount. "" if its limits in the row say so, `undefined` if it can pay. */
  obstacle: string | undefined;
  onChoose: () => void;
  onUpgrade: () => void;
}

/** One of the payment methods in the sheet on which the user chooses. */
export function PayChannelRow(props: PayChannelRowProps) {
  const { payment, title, isCurrent, obstacle, onChoose, onUpgrade } = props;
  const needsUpgrade = payment.toUpgradeCashFund === true;
  const isUsable = obstacle === undefined && !needsUpgrade;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isCurrent}
      disabled={!isUsable && !needsUpgrade}
      onPress={needsUpgrade ? onUpgrade : onChoose}
      style={styles.row}
    >
      <BankLogo address={payment.bankLogo} />
      <TitledCell title={title} subtitle={noteOf({ payment, obstacle })} enabled={isUsable} />
      {needsUpgrade && (
        <Label size={12} color={AppColors.brandRed} style={styles.upgrade}>
          升级泉钱袋
        </Label>
      )}
      {isCurrent && isUsable && <Picture name="static/images/ic_channel_check.png" size={20} />}
      {!isUsable && !needsUpgrade && <Picture name="static/images/ic_check_disable.png" size={20} />}
    </Touchable>
  );
}

function noteOf({ payment, obstacle }: Pick<PayChannelRowProps, "payment" | "obstacle">): ReactNode {
  const { buyChannel, availableBalance = 0, toUpgradeCashFund } = payment;
  if (obstacle) return obstacle;
  if (buyChannel === BuyChannel.bankCard) return cardLimits(payment);
  if (buyChannel !== BuyChannel.cashAccount) return "无限额";
  if (!toUpgradeCashFund) return `可用余额${doubleText(availableBalance)}元`;
  return ["可升级余额", <UpgradableBalance key="balance" yuan={availableBalance} />, "元"];
}

function UpgradableBalance({ yuan }: { yuan: number }) {
  return (
    <Label size={11} weight="700" color={AppColors.brandRed}>
      {` ${doubleText(yuan)} `}
    </Label>
  );
}

const styles = StyleSheet.create({
  row: { height: 70, flexDirection: "row", alignItems: "center", gap: 5, paddingHorizontal: 15 },
  upgrade: {
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: AppColors.brandRed,
    borderRadius: 17,
  },
});
