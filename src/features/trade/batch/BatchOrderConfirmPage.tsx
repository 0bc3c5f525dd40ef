import { observer } from "mobx-react-lite";
import { Fragment, type ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Big, sum } from "@/core/decimal";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { LabelValueRow } from "@/ui_kit/views/LabelValueRow";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { ConfirmBar } from "../common/ConfirmBar";
import { BatchOrderConfirmPageState } from "./BatchOrderConfirmPageState";
import { costOf, debitedFrom } from "./batchTexts";

export const BatchOrderConfirmPage = observer(function BatchOrderConfirmPage({
  args,
  page,
}: PageProps<"BatchOrderConfirmPage">) {
  const state = usePageState(() => new BatchOrderConfirmPageState(page, args));
  const { items, fees, payment } = args;
  return (
    <View style={styles.page}>
      <AppBar title="订单确认" />
      <ScrollView contentContainerStyle={styles.content}>
        <SectionCard>
          <Fact size={15} name="合计扣款">
            <Label size={24} font="DIN-Bold">
              {sum(items.map(({ amount }) => amount)).toFixed(2)}
            </Label>
          </Fact>
          <Fact size={15} name="预计买入费用">
            {costOf(fees)}
          </Fact>
          <Fact size={15} name="扣款方式">
            {debitedFrom(payment)}
          </Fact>
        </SectionCard>
        <SectionCard title="订单详情" titleSize={15} style={styles.order}>
          {items.map(({ code, name, amount }, index) => (
            <Fragment key={code}>
              {index > 0 && <TornEdge />}
              <Fact name="买入">{name}</Fact>
              <Fact name="交易金额">{Big(amount).toFixed(2)}</Fact>
              <Fact name="预计买入费用">{costOf(fees.slice(index, index + 1))}</Fact>
            </Fragment>
          ))}
        </SectionCard>
      </ScrollView>
      <ConfirmBar canConfirm onConfirm={() => state.openTradeVerification()} />
    </View>
  );
});

function Fact({ name, size, children }: { name: string; size?: number; children: ReactNode }) {
  return <LabelValueRow label={name} value={children} size={size} style={styles.fact} />;
}

/** The line between two funds, notched at both ends like the edge of a ticket. */
function TornEdge() {
  return (
    <View style={styles.edge}>
      <View style={[styles.notch, styles.left]} />
      <View style={[styles.notch, styles.right]} />
    </View>
  );
}

const NOTCH = 12;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { paddingVertical: 10 },
  order: { overflow: "hidden" },
  fact: { minHeight: 32, gap: 12 },
  edge: { height: 1, marginHorizontal: -15, marginVertical: 14, backgroundColor: "#F8F8F8" },
  notch: {
    position: "absolute",
    top: -NOTCH / 2,
    width: NOTCH,
    height: NOTCH,
    borderRadius: NOTCH / 2,
    backgroundColor: AppColors.pageBackground,
  },
  left: { left: -NOTCH / 2 },
  right: { right: -NOTCH / 2 },
});
