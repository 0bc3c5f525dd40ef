import { observer } from "mobx-react-lite";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { AmountCard } from "../common/AmountCard";
import { ConfirmBar } from "../common/ConfirmBar";
import { IdentityNotice } from "../common/IdentityNotice";
import { RollNotice } from "../common/RollNotice";
import { AmountNotes } from "./AmountNotes";
import { MaturityRow } from "./MaturityRow";
import { PaymentCard } from "./PaymentCard";
import { PointsRow } from "./PointsRow";
import { PurchasePageState } from "./PurchasePageState";
import { promoteRemittance } from "./promoteRemittance";

export const PurchasePage = observer(function PurchasePage({ args, page }: PageProps<"PurchasePage">) {
  const state = usePageState(() => new PurchasePageState(page, args));
  const { apply, fund, amount, points } = state;
  const { value } = apply;
  const isRollProduct = value?.rollProduct === true;
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <AppBar title="买入" />
      {apply.status === "failed" ? (
        <LoadFailureView message="获取交易信息失败，请稍后重试" onRetry={() => state.load()} />
      ) : (
        <>
          <InputScrollView contentContainerStyle={styles.scroll}>
            <View style={styles.content}>
              <View>
                {isRollProduct && <RollNotice />}
                <AmountCard
                  fund={fund}
                  field={amount}
                  placeholder={value?.amountHint ?? ""}
                  onOpenRules={() => state.openRules()}
                  style={isRollProduct && styles.joined}
                >
                  <AmountNotes
                    apply={value}
                    payment={state.payment}
                    obstacle={state.obstacle}
                    estimate={state.fee.estimate}
                    hasRemittance={state.canRemit}
                    onChoosePayment={() => state.choosePayment()}
                    onOpenRemittance={() => promoteRemittance(fund.code, value?.businessFlag)}
                  />
                </AmountCard>
              </View>
              {value && (
                <>
                  {points && (
                    <PointsRow offer={points} isOn={state.wantsPoints} onToggle={() => state.togglePoints()} />
                  )}
                  <PaymentCard
                    payment={state.payment}
                    dueDate={value.paymentDueDate}
                    onChoose={() => state.choosePayment()}
                  />
                  {isRollProduct && <MaturityRow arrivalDate={value.monetaryArrivalDate} />}
                  <IdentityNotice />
                </>
              )}
            </View>
          </InputScrollView>
          <ConfirmBar consent={state.consent} canConfirm={state.canConfirm} onConfirm={() => state.confirm()} />
        </>
      )}
    </KeyboardAvoidingView>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  scroll: { flexGrow: 1 },
  content: { gap: 12, paddingVertical: 15 },
  joined: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
});
