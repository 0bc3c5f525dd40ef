import { observer } from "mobx-react-lite";
import { KeyboardAvoidingView, StyleSheet, View } from "react-native";
import { documentAddresses } from "@/core/config/documents";
import { sessionStore } from "@/core/store/SessionStore";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { FieldInput, type FieldInputProps } from "@/ui_kit/forms/FieldInput";
import { InputScrollView } from "@/ui_kit/forms/InputScrollView";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Message } from "@/ui_kit/views/Message";
import { Touchable } from "@/ui_kit/views/Touchable";
import { defaultAvatar } from "@/web/share/defaultAvatar";
import { RemittanceOpenPageState } from "./RemittanceOpenPageState";
import { CARDS_FAILED } from "./remitCardPicker";

export const RemittanceOpenPage = observer(function RemittanceOpenPage({ page }: PageProps<"RemittanceOpenPage">) {
  const state = usePageState(() => new RemittanceOpenPageState(page));
  const { hasForm } = state;
  useLightStatusBar(page, hasForm);
  if (!hasForm) {
    return (
      <View style={styles.page}>
        <AppBar title="" />
        <LoadFailureView message={CARDS_FAILED} onRetry={() => state.cards.load()} />
      </View>
    );
  }
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <AppBar title="" backgroundColor={AppColors.brandRed} backIconColor={AppColors.white} />
      <InputScrollView colorAbove={AppColors.brandRed}>
        <Heading />
        <View style={styles.ground}>
          <View style={styles.form}>
            <UserLine />
            <CardChoice state={state} />
            <TextRow label="分行信息" hint="请输入分行信息，如：北京分行" field={state.branch} next={state.subBranch} />
            <TextRow label="支行信息" hint="请输入支行信息如：东四支行" field={state.subBranch} next={state.province} />
            <TextRow
              label="所属省份"
              hint="请输入银行卡所属银行省份，如：湖南省"
              field={state.province}
              next={state.city}
            />
            <TextRow label="所属城市" hint="请输入银行卡所属银行城市，如：长沙市" field={state.city} />
            <View style={styles.consent}>
              <AgreementCheckRow
                isChecked={state.hasConsent}
                onToggle={() => state.toggleConsent()}
                leadText="本人已经阅读并且同意"
                agreements={[{ title: "《岚石基金汇款交易规则》", onPress: openRules }]}
              />
            </View>
            <GradientButton
              text="确定"
              radius={5}
              enabled={state.isComplete}
              onPress={() => state.submit()}
              style={styles.submit}
            />
          </View>
        </View>
        <ScreenFoot />
      </InputScrollView>
    </KeyboardAvoidingView>
  );
});

const EXPLANATION = "请准确填写分、支行信息，以确保您的汇款资金顺利到账";

function Heading() {
  return (
    <View style={styles.heading}>
      <Label role="heading" size={24} weight="500" color={AppColors.white}>
        开通汇款交易
      </Label>
      <Message size={12} color={AppColors.white}>
        {EXPLANATION}
      </Message>
    </View>
  );
}

const UserLine = observer(function UserLine() {
  const { user } = sessionStore;
  return (
    <View style={styles.user}>
      <RemoteImage address={user?.avatar || defaultAvatar} style={styles.avatar} />
      <Label size={18} weight="500" color={AppColors.textTitle}>
        {user ? user.userName : "岚石用户"}
      </Label>
    </View>
  );
});

const CardChoice = observer(function CardChoice({ state }: { state: RemittanceOpenPageState }) {
  const { chosen } = state;
  return (
    <Touchable onPress={() => state.chooseCard()} style={[styles.row, styles.choice]}>
      <BankLogo address={chosen?.logo} />
      <Label size={15} style={styles.chosen}>
        {chosen ? chosen.displayName : "请选择需要开通汇款的银行卡"}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
});

interface TextRowProps extends Pick<FieldInputProps, "field" | "next"> {
  label: string;
  hint: string;
}

function TextRow({ label, hint, ...input }: TextRowProps) {
  return (
    <View style={styles.row}>
      <Label size={12} color={AppColors.textHint}>
        {label}
      </Label>
      <View style={styles.field}>
        <FieldInput placeholder={hint} aria-label={label} style={styles.input} {...input} />
      </View>
    </View>
  );
}

function openRules(): void {
  pushPage("PdfViewerPage", {
    title: "岚石基金汇款交易规则",
    url: documentAddresses.remittanceRules,
    shareable: true,
  });
}

const RULE = "rgba(0, 0, 0, 0.2)";

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  heading: { gap: 5, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 20, backgroundColor: AppColors.brandRed },
  ground: { backgroundColor: AppColors.brandRed },
  form: {
    paddingHorizontal: 16,
    paddingTop: 20,
    paddingBottom: 24,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: AppColors.white,
  },
  user: { flexDirection: "row", alignItems: "center", gap: 12, paddingBottom: 15 },
  avatar: { width: 40, height: 40, borderRadius: 20, overflow: "hidden" },
  row: { paddingTop: 12, borderTopWidth: 0.5, borderTopColor: RULE },
  choice: { flexDirection: "row", alignItems: "center", gap: 9, paddingVertical: 15 },
  chosen: { flex: 1 },
  field: { height: 40, flexDirection: "row" },
  input: { fontSize: 16, color: AppColors.textPrimary },
  consent: { paddingTop: 16, borderTopWidth: 0.5, borderTopColor: RULE },
  submit: { marginTop: 20 },
});
