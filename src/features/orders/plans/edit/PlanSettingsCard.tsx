import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { PaymentRow, payChannelName } from "@/features/trade";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { AipPlanEditPageState } from "./AipPlanEditPageState";
import { cycleText } from "./planCycle";

/** The rows for a plan's payment method, cycle and name. */
export const PlanSettingsCard = observer(function PlanSettingsCard({ state }: { state: AipPlanEditPageState }) {
  const { args, form, payment, schedule, planName } = state;
  const { cycle } = schedule;
  return (
    <SectionCard title="支付方式" titleSize={15} style={styles.card}>
      <View style={styles.payment}>
        {args.plan && (
          <Touchable onPress={() => state.choosePayment()}>
            <TitledCell title={args.plan.payType ?? ""} subtitle="定投计划不可修改支付方式" />
          </Touchable>
        )}
        {!args.plan && form.terms && (
          <PaymentRow payment={payment} titleOf={payChannelName} onPress={() => state.choosePayment()} />
        )}
      </View>
      <Line height={1} color={AppColors.pageBackground} margin={styles.line} />
      <SettingRow
        label="定投周期"
        value={cycle ? cycleText(cycle) : "请选择定投周期"}
        onPress={() => state.chooseCycle()}
      />
      <SettingRow label="定投名称" value={planName || "请设置定投计划名称"} onPress={() => state.editName()} />
    </SectionCard>
  );
});

function SettingRow({ label, value, onPress }: { label: string; value: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.row}>
      <Label>{label}</Label>
      <Label size={12} align="right" numberOfLines={1} style={styles.value}>
        {value}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={20} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 0, paddingBottom: 5 },
  payment: { minHeight: 44 },
  line: { marginTop: 15 },
  row: { height: 48, flexDirection: "row", alignItems: "center", gap: 5 },
  value: { flex: 1 },
});
