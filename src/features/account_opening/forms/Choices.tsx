import { StyleSheet, View } from "react-native";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface ChoicesProps {
  texts: readonly string[];
  /** The index of the chosen text. */
  chosen: number;
  onChoose: (index: number) => void;
}

/** The possible answers to a question, of which the user chooses one. */
export function Choices({ texts, chosen, onChoose }: ChoicesProps) {
  return (
    <View role="radiogroup">
      {texts.map((text, index) => (
        <View key={text}>
          <Choice text={text} isFirst={index === 0} isChosen={index === chosen} onPress={() => onChoose(index)} />
          <Line color={AppColors.shadow} height={0.5} />
        </View>
      ))}
    </View>
  );
}

interface ChoiceProps {
  text: string;
  isFirst: boolean;
  isChosen: boolean;
  onPress: () => void;
}

function Choice({ text, isFirst, isChosen, onPress }: ChoiceProps) {
  const label = (
    <Label size={16} lineHeight={1.4} style={styles.text}>
      {text}
    </Label>
  );
  const mark = (
    <Picture
      name={isChosen ? "static/images/ic_ta_account_check.png" : "static/images/ic_ta_account_no_check.png"}
      size={20}
    />
  );
  const radio = { accessibilityRole: "radio", "aria-checked": isChosen, label: text, onPress } as const;
  // Choosing the first answer can discard details that were typed for another one. To prevent accidents, a tap on its
  // text does nothing.
  return isFirst ? (
    <View style={styles.row}>
      {label}
      <Touchable {...radio} style={styles.check}>
        {mark}
      </Touchable>
    </View>
  ) : (
    <Touchable {...radio} style={styles.row}>
      {label}
      <View style={styles.check}>{mark}</View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: "row", alignItems: "center", paddingVertical: 4 },
  text: { flexShrink: 1, paddingVertical: 8 },
  check: {
    minWidth: 44,
    minHeight: 44,
    flexGrow: 1,
    alignItems: "flex-end",
    justifyContent: "center",
    paddingRight: 8,
  },
});
