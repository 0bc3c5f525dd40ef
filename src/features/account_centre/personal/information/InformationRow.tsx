import { observer } from "mobx-react-lite";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { InfoRow } from "./informationRows";

interface InformationRowProps {
  row: InfoRow;
  /** Whether the value isn't loaded yet. */
  isWaiting: boolean;
  isSaving: boolean;
  isTinted: boolean;
  onEdit: () => void;
}

/** A row with one value about the user. If the value can be changed, a press opens its form. */
export const InformationRow = observer(function InformationRow(props: InformationRowProps) {
  const { row, isWaiting, isSaving, isTinted, onEdit } = props;
  const { label, value, note, edit } = row;
  const style = [styles.row, isTinted && styles.tinted];
  const name = (
    <>
      <Label color={AppColors.textBody}>{label}</Label>
      {note && <InfoMark about={label} note={note} />}
    </>
  );
  const answer = (
    <>
      <Label align="right" lineHeight={1.35} numberOfLines={note ? 2 : 1} style={styles.value}>
        {isWaiting ? "" : value}
      </Label>
      {edit && (isSaving ? <Saving /> : <Picture name="static/images/chevronrightgray.png" size={16} />)}
    </>
  );
  if (edit && !note) {
    return (
      <Touchable onPress={onEdit} style={style}>
        {name}
        {answer}
      </Touchable>
    );
  }
  return (
    <View style={style}>
      {name}
      {edit ? (
        // Only the value is a button. The mark beside the label is a button too, and buttons can't be nested.
        <Touchable label={`${label} ${value}`} onPress={onEdit} style={styles.answer}>
          {answer}
        </Touchable>
      ) : (
        answer
      )}
    </View>
  );
});

/** A button that explains the label beside it. */
export function InfoMark({ about, note, size = 14 }: { about: string; note: string; size?: number }) {
  return (
    <Touchable label={`${about}说明`} onPress={() => showNote(note)} hitSlop={12} style={styles.mark}>
      <Picture name="static/images/ic_info.png" size={size} />
    </Touchable>
  );
}

function Saving() {
  return <ActivityIndicator size={16} color={AppColors.textSecondary} accessibilityLabel="保存中" />;
}

function showNote(note: string): void {
  showAlertDialog(note, { leftText: "我知道了", singleColor: AppColors.brandRed });
}

const styles = StyleSheet.create({
  row: {
    minHeight: 40,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 4,
  },
  tinted: { backgroundColor: "#F8F8F7" },
  mark: { marginLeft: 4 },
  answer: { flex: 1, alignSelf: "stretch", flexDirection: "row", alignItems: "center" },
  value: { flex: 1, marginLeft: 16, marginRight: 4, paddingVertical: 5 },
});
