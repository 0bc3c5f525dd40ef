import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { MobileAndCodeRows } from "@/ui_kit/forms/MobileAndCodeRows";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ConsentRow } from "./ConsentRow";
import { RegisterPageState } from "./RegisterPageState";

export const RegisterPage = observer(function RegisterPage({ args, page }: PageProps<"RegisterPage">) {
  const state = usePageState(() => new RegisterPageState(page, args?.onDone, args?.mobile));
  const submit = () => state.submit();
  return (
    <InputPage heading="注册">
      <MobileAndCodeRows mobile={state.mobile} code={state.code} sms={state.sms} onSubmit={submit} />
      {state.offersOneTap && (
        <Touchable onPress={() => state.registerWithOneTap()} hitSlop={10} style={styles.oneTap}>
          <Label size={12} color={AppColors.textSecondary}>
            本机号码一键注册
          </Label>
        </Touchable>
      )}
      <GradientButton text="下一步" radius={22} enabled={state.isComplete} onPress={submit} style={styles.next} />
      <ConsentRow isChecked={state.hasConsent} onToggle={() => state.toggleConsent()} />
    </InputPage>
  );
});

const styles = StyleSheet.create({
  oneTap: { alignSelf: "flex-start", marginTop: 16 },
  next: { marginTop: 32, marginBottom: 16 },
});
