import { useEffect } from "react";
import { View } from "react-native";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { Label } from "@/ui_kit/views/Label";

export function LaunchPage() {
  useEffect(() => {
    setTimeout(() => pushReplacementPage("HomePage"), 300);
  }, []);
  return (
    <View>
      <Label>launch</Label>
    </View>
  );
}
