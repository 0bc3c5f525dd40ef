import { Image, StyleSheet } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { RightAction } from "../bridge/Caller";

/** The buttons that a web page puts into the app bar: texts and small pictures. */
export function RightActions({ actions }: { actions: RightAction[] }) {
  return actions.map(({ type, data, onPress }, index) => {
    const key = `${index}-${data}`;
    if (type === "text") {
      return (
        <Touchable key={key} onPress={onPress} style={styles.action}>
          <Label color={AppColors.textTitle}>{data}</Label>
        </Touchable>
      );
    }
    const address = addressOf(type, data);
    if (!address) return null;
    return (
      <Touchable key={key} label="更多操作" onPress={onPress} style={styles.action}>
        <Image source={{ uri: address }} style={styles.picture} />
      </Touchable>
    );
  });
}

function addressOf(type: string | undefined, data: string): string | undefined {
  if (type === "imageLink") return data;
  if (type === "imageData") return data.startsWith("/") ? `file://${data}` : data;
  return undefined;
}

const styles = StyleSheet.create({
  action: { height: 44, minWidth: 32, paddingLeft: 8, alignItems: "center", justifyContent: "center" },
  picture: { width: 24, height: 24 },
});
