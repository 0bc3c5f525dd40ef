import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { FloatingLabel } from "@/ui_kit/forms/DigitsInput";
import { FieldInput } from "@/ui_kit/forms/FieldInput";
import type { InputField } from "@/ui_kit/forms/InputField";
import { CheckedRow } from "@/ui_kit/forms/InputScrollView";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface SupplementaryRowProps {
  /** The name by which the form's rules (`FormCheck`) refer to this row. */
  name: string;
  label: string;
  text: string;
  onPress: () => void;
  /** Shown before the arrow at the end of the row. */
  trailing?: ReactNode;
}

/** A form row with the user's answer to a question. A tap opens the page or sheet on which they can change it. */
export function SupplementaryRow({ name, label, text, onPress, trailing }: SupplementaryRowProps) {
  return (
    <CheckedRow name={name} style={styles.row}>
      <Touchable label={`${label} ${text}`.trim()} onPress={onPress} style={styles.field}>
        <RowLabel text={label} isUp={text !== ""} />
        <Label size={16} lineHeight={1.5} style={styles.text}>
          {text}
        </Label>
      </Touchable>
      {trailing}
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </CheckedRow>
  );
}

interface SupplementaryEmailProps {
  name: string;
  label: string;
  field: InputField;
}

export const SupplementaryEmail = observer(function SupplementaryEmail({
  name,
  label,
  field,
}: SupplementaryEmailProps) {
  return (
    <CheckedRow name={name} style={styles.row}>
      <View style={styles.field}>
        <RowLabel text={label} isUp={field.isFocused || field.text !== ""} />
        <FieldInput field={field} inputMode="email" autoComplete="email" aria-label={label} style={styles.input} />
      </View>
    </CheckedRow>
  );
});

function RowLabel(label: { text: string; isUp: boolean }) {
  return <FloatingLabel size={scaled(16)} top={19} {...label} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  field: { flex: 1, minHeight: 60, paddingTop: 26 },
  text: { paddingRight: 8, paddingBottom: 8 },
  input: { fontSize: 16, paddingBottom: 8 },
});
