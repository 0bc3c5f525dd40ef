import { observer } from "mobx-react-lite";
import { useState } from "react";
import { View } from "react-native";
import { AmountCard, CardNotice, IdentityNotice, InvestmentPage } from "@/features/trade";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { openWebPage } from "@/web/webPages";
import { AipPlanEditPageState } from "./AipPlanEditPageState";
import { PlanNotes } from "./PlanNotes";
import { PlanSettingsCard } from "./PlanSettingsCard";
import { runningActivity } from "./runningActivity";

/** The form for a new investment plan, or for changes to an existing one. */
export const AipPlanEditPage = observer(function AipPlanEditPage({ args, page }: PageProps<"AipPlanEditPage">) {
  const state = usePageState(() => new AipPlanEditPageState(page, args));
  const [activity] = useState(runningActivity);
  const { form } = state;
  const { terms } = form;
  const showsActivity = activity !== undefined && terms !== undefined && !terms.cashFundCode;
  return (
    <InvestmentPage title="定投" form={form} canConfirm={state.canConfirm} onConfirm={() => state.confirm()}>
      <View>
        {showsActivity && (
          <CardNotice
            text={activity.tips?.tips ?? ""}
            onPress={() => openWebPage(activity.activityLink ?? "", activity.activityName ?? "")}
          />
        )}
        <AmountCard
          fund={args}
          field={form.amount}
          placeholder={terms?.amountHint ?? "最低买入10.00元"}
          onOpenRules={() => form.openRules()}
          hasNotice={showsActivity}
        >
          <PlanNotes state={state} />
        </AmountCard>
      </View>
      <PlanSettingsCard state={state} />
      <IdentityNotice />
    </InvestmentPage>
  );
});
