/*
 * Connects a `PersonFormState` to the screen. `kind` supplies the heading and the hints, and the
 * state uses it to read the record and write the result, so one form serves for different roles.
 * The details are shown only while the answer is 非本人. Their row names must match those in the
 * state's rules.
 */
import { observer } from "mobx-react-lite";
import type { BasicInfoFormVO } from "@/api/user/basicInfo";
import { InputPage } from "@/ui_kit/forms/InputPage";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Choices } from "./Choices";
import { DetailChoice, DetailInput } from "./DetailField";
import { DetailsBox } from "./DetailsBox";
import { PersonFormState } from "./PersonFormState";
import type { PersonFormResult, PersonKind } from "./personKinds";

interface PersonFormProps {
  /**
   * Its `mobileHint` also decides whether a mobile number is asked for. Without the hint the row
   * is left out, and the state skips the rules for it.
   */
  kind: PersonKind;
  /**
   * The answers given so far. `undefined` counts as an empty record.
   */
  record: BasicInfoFormVO | undefined;
  page: PageHandle<PersonFormResult>;
}

/** Asks who controls the fund account or benefits from it. If it isn't the user, asks for the person's details. */
export const PersonForm = observer(function PersonForm({ kind, record, page }: PersonFormProps) {
  const state = usePageState(() => new PersonFormState(page, kind, record));
  return (
    <InputPage heading={kind.heading} check={state.check}>
      <Choices
        texts={["本人", "非本人"]}
        chosen={state.isSelf ? 0 : 1}
        onChoose={(index) => state.choose(index === 0)}
      />
      {!state.isSelf && <PersonDetails kind={kind} state={state} />}
      <GradientButton text="提交" enabled radius={22} onPress={() => state.submit()} style={{ marginTop: 32 }} />
    </InputPage>
  );
});

/**
 * An observer of its own, because it reads the state's fields itself. MobX tracks only what a
 * component reads in its own render, not what its children read.
 */
const PersonDetails = observer(function PersonDetails({ kind, state }: { kind: PersonKind; state: PersonFormState }) {
  // The return key leads from the name to the mobile number or, without that row, to the ID types,
  // and from the ID number to the expiry date. The state covers the other steps: after a choice it
  // focuses the next input if that is empty.
  return (
    <DetailsBox>
      <DetailInput
        name="name"
        label="姓名"
        hint={kind.nameHint}
        field={state.name}
        onSubmitEditing={() => (kind.mobileHint ? state.mobile.focus() : state.chooseIdType())}
      />
      {kind.mobileHint && (
        <DetailInput name="mobile" label="手机号" hint={kind.mobileHint} field={state.mobile} inputMode="numeric" />
      )}
      <DetailChoice
        name="idType"
        label="证件类型"
        hint="请选择证件类型"
        text={state.idType}
        onPress={() => state.chooseIdType()}
      />
      <DetailInput
        name="idNo"
        label="证件号"
        hint="请输入证件号码"
        field={state.idNo}
        autoCapitalize="characters"
        onSubmitEditing={() => state.chooseExpiry()}
      />
      <DetailChoice
        name="expiry"
        label="证件有效期"
        hint="请选择证件有效期"
        text={state.expiry}
        onPress={() => state.chooseExpiry()}
      />
      <DetailInput name="address" label="地址" hint="请输入地址" field={state.address} multiline />
    </DetailsBox>
  );
});
