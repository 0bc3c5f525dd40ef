import { observer } from "mobx-react-lite";
import type { ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";
import { keepsFocus } from "./ClearButton";
import type { SmsCountdown } from "./SmsCountdown";

export interface SendCodeButtonProps {
  sms: { countdown: SmsCountdown; press(): void };
  size?: number;
}

/** The button that sends an SMS code. After that, it counts down until another code can be sent. */
export const SendCodeButton = observer(function SendCodeButton({ sms, size = 15 }: SendCodeButtonProps) {
  const { label, isRunning } = sms.countdown;
  return (
    <Touchable onPress={() => sms.press()} style={button} {...keepsFocus}>
      <Label size={size} color={isRunning ? AppColors.textSecondary : AppColors.brandRed}>
        {label}
      </Label>
    </Touchable>
  );
});

const button: ViewStyle = {
  minWidth: 100,
  height: 40,
  alignItems: "flex-end",
  justifyContent: "center",
};
