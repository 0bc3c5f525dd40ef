import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { bottomSheet } from "@/ui_kit/dialog/bottomSheet";
import type { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { Touchable } from "@/ui_kit/views/Touchable";

/** What happens at the end of a rolling fund's period: the money stays for another period, or is paid out. */
export type Maturity = "roll" | "redeem";

type MaturityTexts = Record<Maturity, { title: string; detail: string }>;

/**
 * The texts of the two options. The chosen option isn't sent with the purchase, so `redeem` tells the user to book the
 * sale later, on the holding's page.
 */
export const maturityTexts: MaturityTexts = {
  roll: { title: "到期后自动转入下一期", detail: "到期后本金和收益自动转入下一期,收益不间断" },
  redeem: { title: "到期日赎回到泉钱袋", detail: "份额确认后到持仓页预约,否则转入下一期" },
};

interface MaturityChoice {
  texts: MaturityTexts;
  marked: Maturity;
  onMark: (maturity: Maturity) => void;
  /** Called with the marked option when the user closes the sheet with its button (取消). */
  onDone?: (maturity: Maturity) => void;
}

/** Opens a sheet with the two options. It stays open when the user marks one. */
export function showMaturitySheet({ onDone, ...choice }: MaturityChoice): DialogBuilder {
  const dialog = bottomSheet();
  dialog.decoration = { ...dialog.decoration, backgroundColor: AppColors.pageBackground };
  const finish = (maturity: Maturity) => dialog.closeThen(() => onDone?.(maturity));
  return dialog.add(<MaturitySheet {...choice} onDone={finish} />).show();
}

function MaturitySheet({ texts, marked: markedFirst, onMark, onDone }: Required<MaturityChoice>) {
  const [marked, setMarked] = useState(markedFirst);
  const mark = (maturity: Maturity) => {
    setMarked(maturity);
    onMark(maturity);
  };
  return (
    <View style={styles.sheet}>
      <View style={styles.header}>
        <Label role="heading" size={15} color={AppColors.textTitle}>
          请选择到期方式
        </Label>
        <Touchable onPress={() => onDone(marked)} style={styles.done}>
          <Label size={12} color={AppColors.textBody}>
            取消
          </Label>
        </Touchable>
      </View>
      <View role="radiogroup" style={styles.options}>
        <Option {...texts.roll} isMarked={marked === "roll"} onPress={() => mark("roll")} />
        <Line height={1} color={AppColors.pageBackground} />
        <Option {...texts.redeem} isMarked={marked === "redeem"} onPress={() => mark("redeem")} />
      </View>
    </View>
  );
}

interface OptionProps {
  title: string;
  detail: string;
  isMarked: boolean;
  onPress: () => void;
}

function Option({ title, detail, isMarked, onPress }: OptionProps) {
  const check = isMarked ? "static/images/ic_ta_account_check.png" : "static/images/ic_ta_account_no_check.png";
  return (
    <Touchable accessibilityRole="radio" aria-checked={isMarked} onPress={onPress} style={styles.option}>
      <TitledCell title={title} subtitle={detail} />
      <Picture name={check} size={20} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: "stretch", height: 327 },
  header: { height: 51, alignItems: "center", justifyContent: "center" },
  done: { position: "absolute", right: 0, height: 51, paddingHorizontal: 16, justifyContent: "center" },
  options: { marginHorizontal: 16, borderRadius: 8, backgroundColor: AppColors.white },
  option: { height: 75, flexDirection: "row", alignItems: "center", paddingHorizontal: 15 },
});
