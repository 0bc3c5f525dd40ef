import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { HighlightedText } from "@/ui_kit/views/HighlightedText";
import { openTotalFunds } from "@/web/funds/totalFunds";

/** Shown when a search finds nothing. Links to the list of all funds. */
export function NothingFound() {
  return (
    <View style={styles.centred}>
      <Picture name="static/images/ic_search_no_result.png" size={80} />
      <HighlightedText
        size={14}
        lineHeight={1.5}
        color={AppColors.textSecondary}
        text="找不到答案？来看看小岚家的基金吧～"
        words={[{ word: "小岚家的基金", style: { color: AppColors.brandRed }, onPress: () => openTotalFunds() }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ centred: { marginTop: 130, alignItems: "center", gap: 15 } });
