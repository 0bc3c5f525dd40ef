import { Platform, Switch } from "react-native";
import { AppColors } from "../theme/AppColors";

export interface ToggleProps {
  /** What it switches, for screen readers. */
  label: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

/** The system's own switch. It moves only when `isOn` does. */
export function Toggle({ label, isOn, onChange }: ToggleProps) {
  return (
    <Switch
      aria-label={label}
      value={isOn}
      onValueChange={onChange}
      trackColor={{ true: AppColors.brandRed, false: "#DCDCDC" }}
      thumbColor={Platform.OS === "ios" ? undefined : AppColors.white}
      {...colorOfBrowsers}
    />
  );
}

/** There the thumb has a colour of its own while the switch is on. */
const colorOfBrowsers = Platform.OS === "web" && { activeThumbColor: AppColors.white };
