import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { OpeningPersonalInfoPageState } from "./OpeningPersonalInfoPageState";
import { SupplementaryEmail, SupplementaryRow } from "./SupplementaryRow";

/** The questions for a new fund account that the identity card doesn't answer. */
export const SupplementaryRows = observer(function SupplementaryRows({
  state,
}: {
  state: OpeningPersonalInfoPageState;
}) {
  const { answers } = state;
  return (
    <View>
      <Label role="heading" size={15} weight="500" color={AppColors.textBody} style={styles.heading}>
        补充个人信息
      </Label>
      <SupplementaryEmail name="email" label="邮箱地址(非必填,用于发送月度电子对账单)" field={answers.email} />
      <Separator />
      <SupplementaryRow
        name="occupation"
        label="职业(必填)"
        text={answers.occupation}
        onPress={() => state.chooseOccupation()}
      />
      <Separator />
      <SupplementaryRow
        name="controller"
        label="账户控制人"
        text={answers.controllerName}
        onPress={() => state.openForm("controller")}
      />
      <Separator />
      <SupplementaryRow
        name="beneficiary"
        label="账户受益人"
        text={answers.beneficiaryName}
        onPress={() => state.openForm("beneficiary")}
      />
      <Separator />
      <SupplementaryRow
        name="credit"
        label="是否存在不良诚信记录"
        text={answers.creditRecord}
        onPress={() => state.openForm("credit")}
      />
      <Separator />
      <SupplementaryRow
        name="contactAddress"
        label="联系地址(经常居住地)"
        text={answers.contactAddress}
        onPress={() => state.editContactAddress()}
        trailing={
          <Touchable label="联系地址说明" onPress={() => state.explainContactAddress()} style={styles.info}>
            <Picture name="static/images/ic_info.png" size={16} />
          </Touchable>
        }
      />
      <Separator />
      <SupplementaryRow
        name="tax"
        label="税收居民身份"
        text={answers.taxesName}
        onPress={() => state.openForm("tax")}
      />
      <Separator />
    </View>
  );
});

function Separator() {
  return <Line color={AppColors.shadow} height={0.5} />;
}

const styles = StyleSheet.create({
  heading: { marginTop: 25, marginBottom: 10 },
  info: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
});
