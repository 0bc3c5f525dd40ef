import { StyleSheet, View } from "react-native";
import { RedeemWay, type RollFundDetailVO } from "@/api/trade/holdings";
import { maturityTexts, showMaturitySheet } from "@/features/trade";
import { ask } from "@/ui_kit/dialog/ask";
import { showToast } from "@/ui_kit/dialog/toast";
import type { Renewal } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { changeMaturity } from "./changeMaturity";
import { trancheTitle } from "./trancheTitle";

interface MaturitySectionProps {
  fundCode: string;
  tranches: RollFundDetailVO[];
  /** Called when the user may have changed what happens to a tranche at the end of its period. */
  onChanged: (by: Renewal) => void;
}

/** Shows what happens to a rolling fund's shares at the end of their period. Each purchase has its own period. */
export function MaturitySection({ fundCode, tranches, onChanged }: MaturitySectionProps) {
  const change = async (tranche: RollFundDetailVO) => {
    const way = await chooseWay(tranche);
    const by = way && (await changeMaturity(tranche, fundCode, way));
    if (by) onChanged(by);
  };
  return (
    <SectionCard radius={4} style={styles.card}>
      <Label role="heading" aria-level={2} size={15} weight="500" color={AppColors.textTitle}>
        到期后赎回方式
      </Label>
      <Label size={11} color={AppColors.textSecondary}>
        如需资金赎回，请在到期交易日当天15点前卖出
      </Label>
      {tranches.map((tranche, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a tranche that is being confirmed has no number yet
        <TrancheRow key={index} tranche={tranche} onChange={() => change(tranche)} />
      ))}
    </SectionCard>
  );
}

/** Completes with the user's new choice, or with `undefined` if they keep the current one. */
function chooseWay({ arriveDate, redeemWay }: RollFundDetailVO): Promise<"0" | "1" | undefined> {
  const texts = {
    ...maturityTexts,
    redeem: { title: "到期日自动赎回", detail: arriveDate && `预计${arriveDate}前到账。` },
  };
  const marked = redeemWay === RedeemWay.redeem ? "redeem" : "roll";
  return ask((answer) => {
    const sheet = showMaturitySheet({
      texts,
      marked,
      onMark(maturity) {
        sheet.dismiss();
        if (maturity !== marked) answer(maturity === "redeem" ? RedeemWay.redeem : RedeemWay.rollOver);
      },
    });
    return sheet;
  });
}

function TrancheRow({ tranche, onChange }: { tranche: RollFundDetailVO; onChange: () => void }) {
  const { openDate, hideButton, redeemFlag, redeemWay } = tranche;
  const press = () => (redeemFlag ? showToast("不可更改,请等待本期状态确认后再次进行操作") : onChange());
  return (
    <View style={styles.tranche}>
      <View style={styles.head}>
        <Label size={15} weight="500" color={AppColors.textTitle} style={styles.title}>
          {trancheTitle(tranche)}
        </Label>
        {hideButton === false && (
          <Touchable onPress={press} hitSlop={{ top: 10, bottom: 24 }} style={styles.change}>
            <Label size={11} color={redeemFlag === false ? AppColors.brandRed : "rgba(239, 60, 52, 0.5)"}>
              {redeemFlag ? "暂不可改" : "更改"}
            </Label>
          </Touchable>
        )}
      </View>
      <Label size={11} color={AppColors.textTitle}>
        <Label size={11} weight="700" color={AppColors.gold}>
          {openDate}
        </Label>
        {redeemWay === RedeemWay.redeem ? "到期后将自动赎回" : "到期后将自动转入下一期或当天15:00前卖出"}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 3 },
  tranche: {
    minHeight: 61,
    justifyContent: "center",
    gap: 4,
    marginTop: 7,
    paddingLeft: 15,
    paddingVertical: 8,
    borderRadius: 4,
    backgroundColor: AppColors.pageBackground,
  },
  head: { flexDirection: "row", alignItems: "center" },
  title: { flex: 1 },
  change: { paddingLeft: 15, paddingRight: 15 },
});
