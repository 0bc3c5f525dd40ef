/*
 * Shows the contact address as two parts, an area chosen on a picker and a street typed by hand.
 * For an address passed in, the area's name appears once the state has loaded the list of areas,
 * because the arguments contain only codes. The save button is enabled when both parts are filled
 * in. The stricter rules for the street run on `save` and find its row by the name "street".
 */
import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import { FieldInput } from "@/ui_kit/forms/FieldInput";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { Line } from "@/ui_kit/forms/Line";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { PersonalUpdateAddressPageState } from "./PersonalUpdateAddressPageState";

export const PersonalUpdateAddressPage = observer(function PersonalUpdateAddressPage({
  args,
  page,
}: PageProps<"PersonalUpdateAddressPage">) {
  const state = usePageState(() => new PersonalUpdateAddressPageState(page, args));
  // Read while rendering, so the observer renders again when the area becomes known.
  const { areaName, street } = state;
  // Only the street has a `CheckedRow`, because no rule refers to the area: without one, the
  // button stays disabled. The line below the street is red while the input has the focus.
  return (
    <InputPage heading="联系地址(经常居住地)" check={state.check}>
      <Touchable onPress={() => state.chooseArea()} style={styles.area}>
        <Label
          size={15}
          color={areaName ? AppColors.textPrimary : AppColors.textSecondary}
          lineHeight={1.4}
          style={styles.areaName}
        >
          {areaName || "请选择地区"}
        </Label>
        <Picture name="static/images/chevronrightgray.png" size={16} color={AppColors.textHint} />
      </Touchable>
      <Line color={AppColors.shadow} height={0.5} />
      <CheckedRow name="street">
        <FieldInput
          field={street}
          multiline
          blurOnSubmit
          placeholder="输入具体街道门牌号信息"
          placeholderTextColor={AppColors.textSecondary}
          aria-label="输入具体街道门牌号信息"
          style={styles.street}
        />
        <Line color={street.isFocused ? AppColors.brandRed : AppColors.shadow} height={0.5} />
      </CheckedRow>
      <GradientButton
        text="保存"
        radius={22}
        enabled={state.canSave}
        onPress={() => state.save()}
        style={styles.save}
      />
    </InputPage>
  );
});

/**
 * `areaName` takes up the free width, which keeps the arrow at the right edge.
 */
const styles = StyleSheet.create({
  area: { minHeight: 56, flexDirection: "row", alignItems: "center" },
  areaName: { flex: 1 },
  street: { paddingVertical: 18, fontSize: 15, lineHeight: 21, color: AppColors.textPrimary },
  save: { marginTop: 32 },
});
