import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import { CodeInputField } from "@/ui_kit/forms/CodeInputField";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { PASSWORD_LENGTH, type TradePasswordEntry } from "./TradePasswordEntry";

interface TradePasswordFormProps {
  entry: TradePasswordEntry;
  button: string;
  onSubmit: () => void;
  /** A text below the button. */
  note?: string;
}

/** The page that asks for the current trade password. */
export const TradePasswordForm = observer(function TradePasswordForm({
  entry,
  button,
  onSubmit,
  note,
}: TradePasswordFormProps) {
  return (
    <InputPage heading="验证交易密码" explanation="请输入当前交易密码" explanationSize={16}>
      <CodeInputField field={entry.field} length={PASSWORD_LENGTH} cellWidth={40} autoFocus label="当前交易密码" />
      <GradientButton text={button} radius={22} enabled={entry.isComplete} onPress={onSubmit} style={styles.button} />
      {note && (
        <Label size={12} color={AppColors.orange} lineHeight={1.5} style={styles.note}>
          {note}
        </Label>
      )}
    </InputPage>
  );
});

const styles = StyleSheet.create({
  button: { marginTop: 42 },
  note: { marginTop: 15 },
});
