import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { InputRules } from "@/ui_kit/forms/InputRules";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { SmsReceivableCheckPageState } from "./SmsReceivableCheckPageState";

export const SmsReceivableCheckPage = observer(function SmsReceivableCheckPage({
  args,
}: PageProps<"SmsReceivableCheckPage">) {
  const state = usePageState(() => new SmsReceivableCheckPageState(args.mobile));
  const { canReceive } = state;
  return (
    <View style={styles.page}>
      <AppBar title="" />
      <View style={styles.content}>
        <Label role="heading" size={16} color={AppColors.textBody} lineHeight={1.6}>
          请确认当前手机号{" "}
          <Label size={16} color={AppColors.brandRed}>
            {InputRules.maskMiddle(args.mobile)}
          </Label>{" "}
          是否可以接收短信
        </Label>
        <View role="radiogroup" style={styles.options}>
          <Option title="可接收短信验证码" isChosen={canReceive === true} onPress={() => state.choose(true)} />
          <Option title="不可接收短信验证码" isChosen={canReceive === false} onPress={() => state.choose(false)} />
        </View>
        {canReceive !== undefined && (
          <GradientButton text="下一步" radius={22} enabled onPress={() => state.proceed()} />
        )}
      </View>
    </View>
  );
});

function Option({ title, isChosen, onPress }: { title: string; isChosen: boolean; onPress: () => void }) {
  const color = isChosen ? AppColors.brandRed : AppColors.textHint;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.option, isChosen && styles.chosen]}
    >
      <Label size={15} style={styles.title}>
        {title}
      </Label>
      <View style={[styles.ring, { borderColor: color }]}>{isChosen && <View style={styles.dot} />}</View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { paddingHorizontal: 25, paddingTop: 20 },
  options: { gap: 12, marginTop: 24, marginBottom: 40 },
  option: {
    height: 64,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: 16,
    borderRadius: 8,
    borderWidth: 0.5,
    borderColor: AppColors.shadow,
    backgroundColor: AppColors.white,
  },
  chosen: { borderColor: AppColors.brandRed },
  title: { flex: 1 },
  ring: { width: 18, height: 18, borderRadius: 9, borderWidth: 1.5, alignItems: "center", justifyContent: "center" },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: AppColors.brandRed },
});
