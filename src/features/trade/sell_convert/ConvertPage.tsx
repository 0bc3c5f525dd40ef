/*
 * Lays out the conversion form and leaves the decisions to `ConvertPageState`, which it reads
 * inside `observer` so that changes redraw it. The shared `form` supplies the preset target and
 * the rules, while the page's own state holds the entered shares, the target and the consent.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { CardNotice } from "../common/CardNotice";
import { IdentityNotice } from "../common/IdentityNotice";
import { TradeForm } from "../common/TradeForm";
import { ConvertPageState } from "./ConvertPageState";
import { HoldingFigures } from "./HoldingFigures";
import { HoldingTitle } from "./HoldingTitle";
import type { SellConvertPageState } from "./SellConvertPageState";
import { ShareAmountInput, ShareHint } from "./ShareAmountInput";
import { TargetRow } from "./TargetRow";

/** The tab 转换, which converts a holding into another fund. */
export const ConvertPage = observer(function ConvertPage({ form }: { form: SellConvertPageState }) {
  // This state reads its terms and holding from `form.conversion` without checking for
  // `undefined`, so the component may only be mounted while a conversion exists.
  const state = usePageState(() => new ConvertPageState(form));
  const { terms, holding } = state;
  // A preset target can't be changed, hence no `onPick` for it. The trade rule and the lockup text
  // are joined by a line break, and `trim` removes the break when either is empty.
  return (
    <TradeForm consent={state.consent} canConfirm={state.canConfirm} onConfirm={() => state.confirm()}>
      <View>
        {state.isRollProduct && <CardNotice text="默认到期后转入下一期，或可在到期日赎回" />}
        <SectionCard style={[styles.card, state.isRollProduct && styles.joined]}>
          <HoldingTitle fund={terms} />
          <HoldingFigures holding={holding} />
          <TargetRow target={state.target} onPick={form.presetTarget ? undefined : () => state.pickTargetFund()} />
        </SectionCard>
      </View>
      <ShareAmountInput label="转换份额" entry={state.entry} onOpenRules={() => form.openRules()}>
        <ShareHint obstacle={state.obstacle} rule={`${terms.tradeConfirmRule ?? ""}\n${state.lockup}`.trim()} />
      </ShareAmountInput>
      {state.hasFiles && <IdentityNotice />}
    </TradeForm>
  );
});

/**
 * Squares the card's upper corners, so that it meets the notice above it without a gap.
 */
const styles = StyleSheet.create({
  card: { marginBottom: 0 },
  joined: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
});
