import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { OpeningStepHeader, PreviousStep } from "@/ui_kit/views/OpeningStepHeader";
import { CardFormRows } from "./entry/CardFormRows";
import { OpeningBankCardPageState } from "./OpeningBankCardPageState";

export function OpeningBankCardPage({ args, page }: PageProps<"OpeningBankCardPage">) {
  const state = usePageState(() => new OpeningBankCardPageState(page, args));
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <AppBar title="" actions={args.isResumed && <PreviousStep onPress={() => state.returnToPersonalInfo()} />} />
      <InputScrollView>
        {state.linksAccount ? (
          <Label role="heading" size={24} weight="500" color={AppColors.textTitle} style={styles.heading}>
            绑定银行卡
          </Label>
        ) : (
          <OpeningStepHeader step={2} />
        )}
        <View style={styles.form}>
          <CardFormRows
            form={state.form}
            proof={state.proof}
            onSubmit={() => state.proof.submit()}
            onBindWallet={() => state.bindWallet()}
          />
        </View>
        <ScreenFoot />
      </InputScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  heading: { marginTop: 20, marginHorizontal: 16 },
  form: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 44 },
});
