import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { MobileRow } from "@/ui_kit/forms/MobileAndCodeRows";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { VerifyBankCardPageState } from "./VerifyBankCardPageState";

export const VerifyBankCardPage = observer(function VerifyBankCardPage({ args }: PageProps<"VerifyBankCardPage">) {
  const state = usePageState(() => new VerifyBankCardPageState(args));
  const submit = () => state.submit();
  return (
    <InputPage heading="验证银行卡信息">
      <ChosenCard state={state} />
      <TextInputRow
        field={state.cardNo}
        next={state.bankMobile}
        hint={state.cardHint}
        inputMode="numeric"
        font="DIN-Regular"
        clearable
      />
      <MobileRow field={state.bankMobile} hint="该银行卡预留手机号" onSubmitEditing={submit} />
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={{ marginTop: 32 }} />
    </InputPage>
  );
});

const ChosenCard = observer(function ChosenCard({ state }: { state: VerifyBankCardPageState }) {
  return (
    <Touchable onPress={() => state.chooseCard()} style={styles.card}>
      <BankLogo address={state.chosen?.logo} size={32} />
      <Label size={15} weight="500" style={styles.name}>
        {state.chosen?.displayName ?? "无绑卡信息"}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  card: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    borderBottomWidth: 0.5,
    borderBottomColor: AppColors.shadow,
  },
  name: { flex: 1 },
});
