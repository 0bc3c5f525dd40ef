import { View } from "react-native";
import type { MergedPayResultVO } from "@/api/trade/submission";
import { ReplyCode } from "@/core/net/envelope";
import { doubleText } from "@/core/text";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { DashedLine } from "@/ui_kit/views/DashedLine";
import { LabelValueRow } from "@/ui_kit/views/LabelValueRow";
import { SectionCard } from "@/ui_kit/views/SectionCard";

/** Shows for each part of a split payment whether it was paid. */
export function MergedPayments({ parts }: { parts: MergedPayResultVO[] }) {
  return (
    <SectionCard title="订单信息" titleSize={14}>
      {parts.map((part, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the parts are always replaced together
        <Payment key={index} part={part} />
      ))}
    </SectionCard>
  );
}

function Payment({ part }: { part: MergedPayResultVO }) {
  const { code, msg, data } = part;
  const isPaid = code === ReplyCode.success;
  const rows = {
    "买入金额:": data?.amount === undefined ? "--" : doubleText(data.amount),
    "付款方式:": data?.paymentName || "--",
    "扣款状态:": isPaid ? "扣款成功" : "扣款失败",
    ...(!isPaid && { "失败原因:": msg || "--" }),
  };
  return (
    <>
      <View style={{ paddingTop: 5, paddingBottom: 15 }}>
        <DashedLine />
      </View>
      {Object.entries(rows).map(([label, value]) => (
        <LabelValueRow
          key={label}
          label={label}
          value={value}
          labelColor={AppColors.textPrimary}
          valueFont="DIN-Medium"
        />
      ))}
    </>
  );
}
