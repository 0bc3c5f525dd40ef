import { StyleSheet, View } from "react-native";
import type { RedeemTradeApplyVO } from "@/api/trade/redemption";
import { isoDay } from "@/core/time";
import { formatNumber } from "@/ui_kit/format/numbers";
import { Line } from "@/ui_kit/forms/Line";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { OptionRow } from "./OptionRow";

interface CashOutCardProps {
  terms: RedeemTradeApplyVO;
  isQuick: boolean;
  onChoose: (isQuick: boolean) => void;
}

const marks = { chosen: "static/images/dividend_check.png", other: "static/images/dividend_uncheck.png" } as const;

/** Lets the user choose a quick withdrawal (快速取现), or a slower one with one more day of profit (普通取现). */
export function CashOutCard({ terms, isQuick, onChoose }: CashOutCardProps) {
  const { maxT0PerDayAmount = 0, bankCardArrivalDate } = terms;
  return (
    <SectionCard style={styles.card}>
      <View role="radiogroup">
        <OptionRow
          title="快速取现"
          note={`实时到账，当日货币A和E合计最多可快速取现${formatNumber(maxT0PerDayAmount, "#,##0.00")}元`}
          isChosen={isQuick}
          onChoose={() => onChoose(true)}
          marks={marks}
        />
        <Line height={0.5} color={AppColors.divider} />
        <OptionRow
          title="普通取现"
          note={`${arrivalText(bankCardArrivalDate)}当日有收益`}
          isChosen={!isQuick}
          onChoose={() => onChoose(false)}
          marks={marks}
        />
      </View>
    </SectionCard>
  );
}

/** Returns a text that says on which day the money arrives, or "" if the day is unknown. */
function arrivalText(millis: number | undefined): string {
  if (!millis) return "";
  const [, month, day] = isoDay(new Date(millis)).split("-");
  return `预计最快${month}月${day}日24:00到账，`;
}

const styles = StyleSheet.create({ card: { marginBottom: 0, paddingVertical: 7 } });
