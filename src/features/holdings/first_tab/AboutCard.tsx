/*
 * Draws a row with a logo and a short text that opens a page of the content site under a fixed
 * title and then logs the tap. It takes no props and keeps no state.
 */
import { StyleSheet } from "react-native";
import { Analytics } from "@/core/Analytics";
import { addresses } from "@/core/config/addresses";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage } from "@/web/webPages";

/** A link to a web page about the fund house. */
export function AboutCard() {
  const open = () => {
    openWebPage(`${addresses.contentSite}/cms-app/#/aboutApp`, "了解岚石");
    Analytics.onEvent("FollowTabLearnMoreClick");
  };
  // The touch target is the whole row, including the empty space on both sides of the centred
  // content, not only the red text.
  return (
    <Touchable onPress={open} style={styles.card}>
      <Picture name="static/images/iconlogoslogan.png" size={{ width: 177, height: 23 }} />
      <Label size={12} color={AppColors.brandRed}>
        了解更多
      </Label>
      <Picture name="static/images/chevronrightgray.png" color={AppColors.brandRed} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    height: 63,
    marginTop: 8,
    marginBottom: 12,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
  },
});
