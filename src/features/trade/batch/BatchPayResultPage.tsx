import { ScrollView, StyleSheet, View } from "react-native";
import type { BatchPurchaseItem, BatchPurchaseItemResultVO } from "@/api/trade/batchPurchase";
import { Big } from "@/core/decimal";
import { refusalText } from "@/features/verification";
import { Line } from "@/ui_kit/forms/Line";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Timeline } from "@/ui_kit/views/Timeline";
import { ConfirmBar } from "../common/ConfirmBar";
import { dayText, stepsOf } from "./batchDates";
import { allFailed, hasCommonProfitDate, isBought, resultText } from "./batchResult";

export function BatchPayResultPage({ args, page }: PageProps<"BatchPayResultPage">) {
  const { result, items } = args;
  const results = result.purchaseResultList ?? [];
  const hasFailed = allFailed(result);
  const dates = hasCommonProfitDate(result) ? results[0]?.data : undefined;
  const leave = () => (hasFailed ? page.close() : resetToPage("HomePage", { initTab: "my" }));
  return (
    <View style={styles.page}>
      <AppBar title="支付结果" />
      <ScrollView contentContainerStyle={styles.content}>
        <SectionCard>
          <Label role="heading" size={22} weight="500" color={AppColors.textTitle}>
            {resultText(result)}
          </Label>
          {!hasFailed && <Hint profitDate={dates?.profitDate} />}
        </SectionCard>
        {dates && (
          <SectionCard>
            <Timeline steps={stepsOf(dates)} />
          </SectionCard>
        )}
        <SectionCard style={styles.funds}>
          {items.map((item, index) => (
            <FundResult key={item.code} item={item} result={results[index]} />
          ))}
        </SectionCard>
      </ScrollView>
      <ConfirmBar canConfirm onConfirm={leave} />
    </View>
  );
}

function Hint({ profitDate }: { profitDate: number | undefined }) {
  return (
    <View style={styles.hint}>
      <Picture name="static/images/ic_prompt.png" size={14} />
      <Label size={12} color={AppColors.textSecondary} style={styles.grows}>
        {profitDate === undefined
          ? "请前往我的-交易流水中查看订单确认进度"
          : `确认成功后，预计${dayText(profitDate).replace("-", "月")}日可查看收益`}
      </Label>
    </View>
  );
}

function FundResult({ item, result }: { item: BatchPurchaseItem; result: BatchPurchaseItemResultVO | undefined }) {
  const wasBought = isBought(result);
  return (
    <>
      <View style={styles.fund}>
        <View style={styles.grows}>
          <Label weight="500" color={AppColors.textBody}>
            {item.name}
          </Label>
          {!wasBought && result?.message && (
            <Label size={11} color={AppColors.textSecondary}>
              {refusalText(result.message)}
            </Label>
          )}
        </View>
        <Label weight="700">{`${Big(item.amount).toFixed(2)}元`}</Label>
        <Label color={wasBought ? AppColors.gold : AppColors.textSecondary}>
          {wasBought ? "买入成功" : "买入失败"}
        </Label>
      </View>
      <Line height={0.5} color={AppColors.shadow} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { paddingVertical: 10 },
  grows: { flex: 1 },
  hint: { flexDirection: "row", alignItems: "center", gap: 4, marginTop: 10 },
  funds: { paddingTop: 5 },
  fund: { minHeight: 50, paddingVertical: 8, flexDirection: "row", alignItems: "center", gap: 12 },
});
