import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { ConfirmBar } from "../common/ConfirmBar";
import { IdentityNotice } from "../common/IdentityNotice";
import { RollNotice } from "../common/RollNotice";
import { type ConvertPageProps, ConvertPageState } from "./ConvertPageState";
import { HoldingFigures } from "./HoldingFigures";
import { HoldingTitle } from "./HoldingTitle";
import { ShareAmountInput, ShareHint } from "./ShareAmountInput";
import { TargetRow } from "./TargetRow";

/** Turns shares of one holding into those of another fund. */
export const ConvertPage = observer(function ConvertPage(props: ConvertPageProps) {
  const state = usePageState(() => new ConvertPageState(props));
  const { apply, holding, presetTarget } = props;
  return (
    <>
      <InputScrollView>
        <View style={styles.content}>
          <View>
            {state.isRollProduct && <RollNotice />}
            <SectionCard style={[styles.card, state.isRollProduct && styles.joined]}>
              <HoldingTitle fund={apply} />
              <HoldingFigures holding={holding} />
              <TargetRow target={state.target} onPick={presetTarget ? undefined : () => state.pickTargetFund()} />
            </SectionCard>
          </View>
          <ShareAmountInput label="转换份额" entry={state.entry} onOpenRules={() => state.openRules()}>
            <ShareHint obstacle={state.obstacle} rule={state.rule} />
          </ShareAmountInput>
          {state.hasFiles && <IdentityNotice />}
        </View>
      </InputScrollView>
      <ConfirmBar consent={state.consent} canConfirm={state.canConfirm} onConfirm={() => state.confirm()} />
    </>
  );
});

const styles = StyleSheet.create({
  content: { gap: 12, paddingVertical: 12 },
  card: { marginBottom: 0 },
  joined: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
});
