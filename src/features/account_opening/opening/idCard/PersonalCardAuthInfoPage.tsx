import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { FormRow, RightAlignedInput } from "@/ui_kit/forms/FormRow";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { scaled } from "@/ui_kit/layout/screen";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { PersonalCardAuthInfoPageState } from "./PersonalCardAuthInfoPageState";

export const PersonalCardAuthInfoPage = observer(function PersonalCardAuthInfoPage({
  args,
  page,
}: PageProps<"PersonalCardAuthInfoPage">) {
  const state = usePageState(() => new PersonalCardAuthInfoPageState(args));
  const { fields } = state;
  return (
    <InputPage heading="用户信息确认" explanation={<CheckRequest onRetake={() => page.close()} />} check={state.check}>
      <View style={styles.card}>
        <Row name="custName" label="姓名">
          <RightAlignedInput field={fields.custName} hint="实名认证用户姓名" />
        </Row>
        <Row name="gender" label="性别">
          <RightAlignedInput field={fields.gender} hint="用户性别" readOnly />
        </Row>
        <Row name="nationality" label="国籍">
          <RightAlignedInput field={fields.nationality} hint="实名认证用户国籍" readOnly />
        </Row>
        <Row name="certificateNo" label="证件号码">
          <RightAlignedInput field={fields.certificateNo} hint="实名认证用户证件号码或护照号码" readOnly />
        </Row>
        <Row name="expireDate" label="证件有效期">
          <RightAlignedInput field={fields.expireDate} hint="实名认证用户身份有效期" readOnly />
        </Row>
        <Row name="address" label="住址" height={80} isLast>
          <RightAlignedInput field={fields.address} hint="实名认证用户身份证所在地址" multiline readOnly />
        </Row>
      </View>
      <GradientButton
        enabled
        text={state.leadsToBankCard ? "下一步" : "提交审核"}
        radius={22}
        onPress={() => state.submit()}
        style={{ marginTop: 32 }}
      />
    </InputPage>
  );
});

function CheckRequest({ onRetake }: { onRetake: () => void }) {
  return (
    <Label size={scaled(12)} color={AppColors.textSecondary} lineHeight={1.5}>
      请核对以下信息是否正确，如有错误请
      <Label role="link" size={scaled(12)} color={AppColors.brandRed} onPress={onRetake}>
        {" 重新拍照上传"}
      </Label>
    </Label>
  );
}

interface RowProps {
  name: string;
  label: string;
  height?: number;
  isLast?: boolean;
  children: ReactNode;
}

function Row({ name, isLast = false, height = 44, ...row }: RowProps) {
  return (
    <CheckedRow name={name}>
      <FormRow height={height} style={!isLast && styles.line} {...row} />
    </CheckedRow>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: AppColors.divider, borderRadius: 8 },
  line: { borderBottomWidth: 1, borderBottomColor: AppColors.divider },
});
