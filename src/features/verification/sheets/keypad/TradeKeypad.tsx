import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { pressedByTouch } from "./keyPresses";

interface TradeKeypadProps {
  /** Called with the digit of the pressed key, or with "delete". */
  onKey: (key: string) => void;
}

const rows = [
  ["1", "2", "3"],
  ["4", "5", "6"],
  ["7", "8", "9"],
  ["", "0", "delete"],
];

/** The app's own keypad for the trade password and SMS codes, because the system's keyboard might remember them. */
export function TradeKeypad({ onKey }: TradeKeypadProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.panel, { height: 198 + bottom }]}>
      {rows.map((keys) => (
        <View key={keys.join()} style={styles.row}>
          {keys.map((key) => (
            <Key key={key} name={key} onKey={onKey} />
          ))}
        </View>
      ))}
    </View>
  );
}

function Key({ name, onKey }: { name: string } & TradeKeypadProps): ReactNode {
  if (name === "") return <View style={styles.key} />;
  const isDelete = name === "delete";
  return (
    <View
      accessible
      role="button"
      aria-label={isDelete ? "删除" : name}
      style={[styles.key, !isDelete && styles.digit]}
      {...pressedByTouch(() => onKey(name))}
    >
      {isDelete ? (
        <Picture name="static/images/kb_delete.png" size={16} />
      ) : (
        <Label size={24} font="DIN-Regular">
          {name}
        </Label>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignSelf: "stretch", gap: 6, padding: 6, backgroundColor: "#EFEFEF", userSelect: "none" },
  row: { flexDirection: "row", gap: 6 },
  key: { flex: 1, height: 42, alignItems: "center", justifyContent: "center", borderRadius: 5, cursor: "pointer" },
  digit: { backgroundColor: AppColors.white, boxShadow: "0 1px 4px rgba(0, 0, 0, 0.1)" },
});
