import { observer } from "mobx-react-lite";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { useScreen } from "@/ui_kit/layout/screen";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { OpeningStepHeader, PreviousStep } from "@/ui_kit/views/OpeningStepHeader";
import { IdentityBox } from "./IdentityBox";
import { OpeningPersonalInfoPageState } from "./OpeningPersonalInfoPageState";
import { SupplementaryRows } from "./SupplementaryRows";

const FOOTNOTE =
  "* 如需更正“姓名”、“性别”、“出生日期”、“国籍（地区）”、“证件类型”、“证件号码”、“住址”、“证件有效期”" +
  "等基本信息，可通过重新上传证件照片的方式予以更正，或通过联系客服予以更正";

/** In points. On a lower screen the header scrolls with the form, to leave more room above the keyboard. */
const ROOM_FOR_HEADER = 640;

export const OpeningPersonalInfoPage = observer(function OpeningPersonalInfoPage({
  args,
  page,
}: PageProps<"OpeningPersonalInfoPage">) {
  const state = usePageState(() => new OpeningPersonalInfoPageState(page, args));
  const hasRoom = useScreen().height >= ROOM_FOR_HEADER;
  const header = (
    <View style={styles.header}>
      <OpeningStepHeader step={1} />
    </View>
  );
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <AppBar title="" actions={args.isResumed && <PreviousStep onPress={() => state.returnToIdCard()} />} />
      {hasRoom && header}
      <InputScrollView check={state.check}>
        {!hasRoom && header}
        <View style={styles.content}>
          <IdentityBox state={state} />
          <SupplementaryRows state={state} />
          <Label size={10} color={AppColors.textSecondary} lineHeight={1.6} style={styles.footnote}>
            {FOOTNOTE}
          </Label>
          <GradientButton
            text="下一步"
            radius={22}
            enabled={state.nextEnabled}
            onPress={() => state.submit()}
            style={styles.next}
          />
        </View>
        <ScreenFoot />
      </InputScrollView>
    </KeyboardAvoidingView>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  header: { paddingBottom: 10 },
  content: { paddingHorizontal: 16, paddingTop: 15, paddingBottom: 44 },
  footnote: { marginTop: 24 },
  next: { marginTop: 32 },
});
