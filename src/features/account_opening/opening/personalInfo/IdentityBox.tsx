import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { FormRow, RightAlignedInput } from "@/ui_kit/forms/FormRow";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { scaled } from "@/ui_kit/layout/screen";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import type { AnswerRow } from "./OpeningAnswers";
import type { OpeningPersonalInfoPageState } from "./OpeningPersonalInfoPageState";

/** The data of the identity card. The user can correct all but the nationality. */
export const IdentityBox = observer(function IdentityBox({ state }: { state: OpeningPersonalInfoPageState }) {
  const { answers } = state;
  return (
    <View style={styles.box}>
      <View style={styles.head}>
        <Label size={scaled(12)} lineHeight={1.5}>
          请核对以下信息是否正确，如有错误请
          <Label role="link" size={scaled(12)} color={AppColors.gold} onPress={() => state.returnToIdCard()}>
            {" 重新拍照上传"}
          </Label>
        </Label>
      </View>
      <Row name="custName" label="姓名">
        <RightAlignedInput field={answers.custName} next={answers.certificateNo} hint="实名认证用户姓名" size={16} />
      </Row>
      <Row name="gender" label="性别">
        <RightAlignedInput field={answers.gender} hint="用户性别" size={16} onPress={() => state.chooseGender()} />
      </Row>
      <Row name="nationality" label="国籍">
        <RightAlignedInput field={answers.nationality} hint="实名认证用户国籍" size={16} readOnly />
      </Row>
      <Row name="certificateNo" label="证件号码">
        <RightAlignedInput
          field={answers.certificateNo}
          next={answers.address}
          hint="实名认证用户身份证件号码"
          size={16}
          autoCapitalize="characters"
        />
      </Row>
      <Row name="expireDate" label="证件有效期">
        <RightAlignedInput
          field={answers.expireDate}
          hint="实名认证用户身份有效期"
          size={16}
          onPress={() => state.chooseExpiry()}
        />
      </Row>
      <Row name="address" label="住址" height={64}>
        <RightAlignedInput field={answers.address} hint="实名认证用户身份证所在地址" size={16} multiline blurOnSubmit />
      </Row>
    </View>
  );
});

function Row({ name, ...row }: { name: AnswerRow; label: string; height?: number; children: ReactNode }) {
  return (
    <CheckedRow name={name}>
      <FormRow {...row} />
    </CheckedRow>
  );
}

const styles = StyleSheet.create({
  box: { paddingBottom: 8, borderRadius: 8, backgroundColor: AppColors.goldGround },
  head: {
    minHeight: 40,
    justifyContent: "center",
    paddingHorizontal: 15,
    paddingVertical: 8,
    marginBottom: 8,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: "rgba(209, 159, 104, 0.2)",
  },
});
