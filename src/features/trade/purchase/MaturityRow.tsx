import { useState } from "react";
import { StyleSheet } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { Touchable } from "@/ui_kit/views/Touchable";
import { type Maturity, maturityTexts, showMaturitySheet } from "./maturitySheet";

/** What becomes of the money at the end of a period. The choice only informs: a purchase doesn't carry it. */
export function MaturityRow({ arrivalDate }: { arrivalDate: string | undefined }) {
  const [marked, setMarked] = useState<Maturity>("roll");
  const [chosen, setChosen] = useState<Maturity>("roll");
  const texts = maturityTexts(arrivalDate);
  const { title, detail } = texts[chosen];
  const choose = () => showMaturitySheet({ texts, marked, onMark: setMarked, onDone: setChosen });
  return (
    <Touchable onPress={choose} style={styles.row}>
      <TitledCell title={title} subtitle={detail} />
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 70,
    marginHorizontal: 16,
    paddingHorizontal: 15,
    flexDirection: "row",
    alignItems: "center",
    borderRadius: 8,
    backgroundColor: AppColors.white,
  },
});
