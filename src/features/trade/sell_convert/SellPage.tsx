import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { IdentityNotice } from "../common/IdentityNotice";
import { TradeForm } from "../common/TradeForm";
import { ArrivalCard } from "./ArrivalCard";
import { CashOutCard } from "./CashOutCard";
import { HoldingFigures } from "./HoldingFigures";
import { HoldingTitle } from "./HoldingTitle";
import type { SellConvertPageState } from "./SellConvertPageState";
import { SellPageState } from "./SellPageState";
import { ShareAmountInput, ShareHint } from "./ShareAmountInput";

/** The tab 卖出 for a holding. */
export const SellPage = observer(function SellPage({ form }: { form: SellConvertPageState }) {
  const state = usePageState(() => new SellPageState(form));
  const { terms, holding } = state;
  return (
    <TradeForm canConfirm={state.canConfirm} onConfirm={() => state.confirm()}>
      <SectionCard style={styles.card}>
        <HoldingTitle fund={terms} />
        <HoldingFigures holding={holding} />
      </SectionCard>
      <ShareAmountInput label="卖出份额" entry={state.entry} onOpenRules={() => form.openRules()}>
        <ShareHint obstacle={state.obstacle} rule={terms.tradeConfirmRule ?? ""} />
      </ShareAmountInput>
      <ArrivalCard
        arrivals={state.arrivals}
        chosen={state.arrival}
        onChoose={(arrival) => state.chooseArrival(arrival)}
      />
      {state.offersQuick && (
        <CashOutCard terms={terms} isQuick={state.wantsQuick} onChoose={(isQuick) => state.chooseQuick(isQuick)} />
      )}
      <IdentityNotice />
    </TradeForm>
  );
});

const styles = StyleSheet.create({ card: { marginBottom: 0 } });
