import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { ConfirmBar } from "../common/ConfirmBar";
import { IdentityNotice } from "../common/IdentityNotice";
import { ArrivalCard } from "./ArrivalCard";
import { CashOutCard } from "./CashOutCard";
import { HoldingFigures } from "./HoldingFigures";
import { HoldingTitle } from "./HoldingTitle";
import { type SellPageProps, SellPageState } from "./SellPageState";
import { ShareAmountInput, ShareHint } from "./ShareAmountInput";

/** Sells shares of one holding. */
export const SellPage = observer(function SellPage(props: SellPageProps) {
  const state = usePageState(() => new SellPageState(props));
  const { apply, holding } = props;
  return (
    <>
      <InputScrollView>
        <View style={styles.content}>
          <SectionCard style={styles.card}>
            <HoldingTitle fund={apply} />
            <HoldingFigures holding={holding} />
          </SectionCard>
          <ShareAmountInput label="卖出份额" entry={state.entry} onOpenRules={() => state.openRules()}>
            <ShareHint obstacle={state.obstacle} rule={apply.tradeConfirmRule ?? ""} />
          </ShareAmountInput>
          <ArrivalCard
            arrivals={state.arrivals}
            chosen={state.arrival}
            onChoose={(arrival) => state.chooseArrival(arrival)}
          />
          {state.offersQuick && (
            <CashOutCard apply={apply} isQuick={state.wantsQuick} onChoose={(isQuick) => state.chooseQuick(isQuick)} />
          )}
          <IdentityNotice />
        </View>
      </InputScrollView>
      <ConfirmBar canConfirm={state.canConfirm} onConfirm={() => state.confirm()} />
    </>
  );
});

const styles = StyleSheet.create({
  content: { gap: 12, paddingVertical: 12 },
  card: { marginBottom: 0 },
});
