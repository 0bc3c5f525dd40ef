/*
 * Asks for the user's tax identity and, for any but the first one in `taxIdentities`, for the
 * country, the birthplace and the tax number. The choices are taken from that table, and the
 * answers are kept in a `TaxResidencyFormPageState`. The rows are named as in the state's rules.
 */
import { observer } from "mobx-react-lite";
import { InputPage } from "@/ui_kit/forms/InputPage";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Choices } from "./Choices";
import { DetailChoice, DetailInput } from "./DetailField";
import { DetailsBox } from "./DetailsBox";
import { TaxResidencyFormPageState } from "./TaxResidencyFormPageState";
import { taxIdentities } from "./taxIdentities";

/**
 * In the order of `taxIdentities`, because the page translates between a choice and an identity by
 * index.
 */
const identityNames = taxIdentities.map(({ taxesName }) => taxesName);

export const TaxResidencyFormPage = observer(function TaxResidencyFormPage({
  args,
  page,
}: PageProps<"TaxResidencyFormPage">) {
  const state = usePageState(() => new TaxResidencyFormPageState(page, args));
  // `indexOf` compares objects by reference, so `state.identity` has to be an element of the table
  // and not a copy. The fallback to the first identity covers an index outside the table.
  return (
    <InputPage heading="税收身份" check={state.check}>
      <Choices
        texts={identityNames}
        chosen={taxIdentities.indexOf(state.identity)}
        onChoose={(index) => state.choose(taxIdentities[index] ?? taxIdentities[0])}
      />
      {state.asksForDetails && <Details state={state} />}
      <GradientButton text="提交" enabled radius={22} onPress={() => state.submit()} style={{ marginTop: 32 }} />
    </InputPage>
  );
});

/**
 * Observes the state itself, so a newly chosen country shows up without a render of the whole
 * page.
 */
const Details = observer(function Details({ state }: { state: TaxResidencyFormPageState }) {
  return (
    <DetailsBox>
      <DetailChoice
        name="country"
        label="税收居民国(地区)"
        hint="请选择税收居民所在国家（地区）"
        isStacked
        text={state.country}
        onPress={() => state.chooseCountry()}
      />
      <DetailChoice
        name="birthplace"
        label="出生地"
        hint="请选择税收居民(地区)出生所在地"
        isStacked
        text={state.birthplace}
        onPress={() => state.chooseBirthplace()}
      />
      <DetailInput
        name="taxNo"
        label="税收居民国(地区)纳税识别号"
        hint="请输入税收居民所在国家（地区）的纳税识别号"
        isStacked
        field={state.taxNo}
        autoCapitalize="characters"
      />
    </DetailsBox>
  );
});
