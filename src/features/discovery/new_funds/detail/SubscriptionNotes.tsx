/*
 * Shows fixed notes on the subscription in a text that folds, the same for each fund.
 */
import { AppColors } from "@/ui_kit/theme/AppColors";
import { FoldingRichText } from "@/ui_kit/views/FoldingRichText";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";

const AFTER_THE_END =
  "认购结束后，本基金将在 10 日内聘请法定验资机构验资，自收到验资报告之日起 10 日内，向中国证监会办理基金备案手续，取得中国证监会书面确认之日起，《基金合同》生效，基金成立。成立后下一个交易日可查看基金份额。";
const OPEN_FUNDS =
  "开放式基金自基金合同生效之日起不超过 3 个月开始办理申购和赎回，具体业务办理时间在申购和赎回开始公告中规定。定期开放式基金自合同生效之日起进入基金的第一个封闭期（详见基金合同）。封闭期内不办理申购和赎回等业务。";

/** Explains what happens after the subscription period. */
export function SubscriptionNotes() {
  // The line breaks in the last label set the two long paragraphs apart.
  return (
    <SectionCard title="认购须知" titleSize={15}>
      <FoldingRichText>
        <Label {...plain}>认购结束日期仅供参考，如果募集超过限额，</Label>
        <Label {...plain} weight="500" color={AppColors.textTitle}>
          可能会提前结束募集
        </Label>
        <Label {...plain}>{`，实际结束日期以公司公告为准。\n${AFTER_THE_END}\n${OPEN_FUNDS}`}</Label>
      </FoldingRichText>
    </SectionCard>
  );
}

/**
 * Spread before a label's other props, so that a later `color` wins, as in the emphasized words.
 */
const plain = { size: 12, lineHeight: 1.5, color: AppColors.textBody };
