import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { CheckedRow, InputScrollView } from "@/ui_kit/forms/InputScrollView";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { AboveKeyboard } from "../common/AboveKeyboard";
import { AgreementRow } from "../common/ConfirmBar";
import { PaymentRow } from "../pay_channels/PaymentRow";
import { payChannelName } from "../pay_channels/payChannels";
import { BatchPurchasePageState } from "./BatchPurchasePageState";
import { limitsOf } from "./batchTexts";
import { FundAmountCard } from "./FundAmountCard";
import { InvestorTips } from "./InvestorTips";
import { SplitBar } from "./SplitBar";
import { TradeRuleCard } from "./TradeRuleCard";

export const BatchPurchasePage = observer(function BatchPurchasePage({ args, page }: PageProps<"BatchPurchasePage">) {
  const state = usePageState(() => new BatchPurchasePageState(page, args));
  const { entries, payment, tradeTerms } = state;
  return (
    <AboveKeyboard style={styles.page}>
      <AppBar title="买入" />
      {tradeTerms.hasFailed && <LoadFailureView message="获取交易信息失败，请稍后重试" onRetry={() => state.load()} />}
      {entries.length === 0 ? (
        tradeTerms.value && <EmptyText />
      ) : (
        <>
          <InputScrollView check={state.check} contentContainerStyle={styles.content}>
            <InvestorTips />
            {entries.map((entry) => (
              <FundAmountCard key={entry.terms.code} entry={entry} payment={payment} />
            ))}
            <TradeRuleCard rule={state.rule} />
            <SectionCard title="支付方式" titleSize={15}>
              <CheckedRow name="payment">
                <PaymentRow
                  payment={payment}
                  titleOf={payChannelName}
                  noteOf={limitsOf}
                  onPress={() => state.choosePayment()}
                />
              </CheckedRow>
            </SectionCard>
            <CheckedRow name="agreement" style={styles.agreement}>
              <AgreementRow consent={state.consent} />
            </CheckedRow>
          </InputScrollView>
          <SplitBar text="买入" onPress={() => state.validateAndConfirm()}>
            <Total yuan={state.total.toFixed(2)} />
          </SplitBar>
        </>
      )}
    </AboveKeyboard>
  );
});

function Total({ yuan }: { yuan: string }) {
  return (
    <View style={styles.total}>
      <Label size={12}>共计(元)：</Label>
      <Label size={18} font="DIN-Bold" numberOfLines={1} adjustsFontSizeToFit style={styles.yuan}>
        {yuan}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { paddingVertical: 10 },
  agreement: { paddingHorizontal: 16 },
  total: { flex: 1.4, flexDirection: "row", alignItems: "center", paddingLeft: 16 },
  yuan: { flexShrink: 1 },
});
