import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { CodeInputField } from "@/ui_kit/forms/CodeInputField";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { LinkFundAccountPageState } from "./LinkFundAccountPageState";

export const LinkFundAccountPage = observer(function LinkFundAccountPage({ args }: PageProps<"LinkFundAccountPage">) {
  const state = usePageState(() => new LinkFundAccountPageState(args));
  const { shownNumber } = state;
  return (
    <InputPage
      heading={args.title}
      explanation={
        <Label size={16} color={AppColors.textSecondary} lineHeight={1.6}>
          {`手机号+86 ${args.mobile}`}
        </Label>
      }
    >
      <View style={styles.account}>
        <Picture name="static/images/ic_tv_account_link.png" size={40} />
        <Label size={16} color={AppColors.textSecondary}>
          {args.gateMode ? "绑定中" : "已关联"}
        </Label>
      </View>
      <Label size={fittingSize(20)} font="DIN-Regular" color={AppColors.textTitle} style={styles.number}>
        {shownNumber.length === 18 ? InputRules.groupIdNumber(shownNumber) : shownNumber}
      </Label>
      {args.gateMode && (
        <>
          <Label size={13} color={AppColors.textSecondary} style={styles.request}>
            请补充实名认证证件后四位
          </Label>
          <CodeInputField
            field={state.lastDigits}
            length={4}
            cellWidth={60}
            inputMode="text"
            size={18}
            label="证件后四位"
            autoFocus
          />
        </>
      )}
      <GradientButton
        text="确定"
        radius={22}
        enabled={state.isComplete}
        onPress={() => state.submit()}
        style={styles.confirm}
      />
    </InputPage>
  );
});

const styles = StyleSheet.create({
  account: { flexDirection: "row", alignItems: "center", gap: 12 },
  number: { marginTop: 20, letterSpacing: 3 },
  request: { marginTop: 24, marginBottom: 8 },
  confirm: { marginTop: 40 },
});
