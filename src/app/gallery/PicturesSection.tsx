import { ScrollView, StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { pictureNames } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** Every picture in its own size and colour. */
export function PicturesSection() {
  return (
    <ScrollView contentContainerStyle={styles.sheet}>
      {pictureNames().map((name) => (
        <View key={name} style={styles.cell}>
          <Picture name={name} style={styles.picture} />
          <Label size={9} color={AppColors.textSecondary}>
            {name.replace("static/images/", "")}
          </Label>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  sheet: { flexDirection: "row", flexWrap: "wrap", gap: 8, padding: 8 },
  // A background on which both white and dark pictures are visible.
  cell: { padding: 8, gap: 6, alignItems: "center", justifyContent: "flex-end", backgroundColor: "#D6DAE2" },
  picture: { maxWidth: 340 },
});
