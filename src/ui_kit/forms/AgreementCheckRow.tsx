import { Fragment } from "react";
import { Pressable, StyleSheet } from "react-native";
import { Picture } from "../pictures/Picture";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";

interface AgreementCheckRowProps {
  isChecked: boolean;
  /** Called when the user taps anywhere except on a title. */
  onToggle: () => void;
  agreements: { title: string; onPress: () => void }[];
  leadText?: string;
  /** The text between two titles. */
  conjunction?: string;
  size?: number;
}

/** A checkbox for the user's consent to some documents. A tap on a title opens the document. */
export function AgreementCheckRow({
  isChecked,
  onToggle,
  agreements,
  leadText = "我已同意并阅读",
  conjunction = "",
  size = 11,
}: AgreementCheckRowProps) {
  const titles = agreements.map(({ title }) => title).join(conjunction);
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={onToggle} style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        aria-checked={isChecked}
        label={leadText + titles}
        onPress={onToggle}
        hitSlop={12}
      >
        <Picture name={isChecked ? "static/images/ic_check_on.png" : "static/images/ic_check_off.png"} size={20} />
      </Touchable>
      <Label size={size} color={AppColors.textSecondary} lineHeight={1.6} numberOfLines={7} style={styles.text}>
        {leadText}
        {agreements.map(({ title, onPress }, index) => (
          <Fragment key={title}>
            {index > 0 && conjunction}
            <Label role="link" size={size} color={AppColors.brandRed} onPress={onPress}>
              {title}
            </Label>
          </Fragment>
        ))}
      </Label>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  text: { flex: 1 },
});
