import { StyleSheet } from "react-native";
import { Lifetime } from "@/core/Lifetime";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { recoverAndReturn } from "../trade_password/recoverTradePassword";
import type { CodeEntryOptions } from "./CodeEntry";
import { CodeSheet, showCodeSheet } from "./CodeSheet";
import { OrderSummary } from "./OrderSummary";

interface PasswordSheetOptions<R> extends Pick<CodeEntryOptions<R>, "submit" | "isMistyped"> {
  /** The name of the action, shown while it is submitted. Left out if the user has to type an SMS code next. */
  action?: string;
  summary?: Record<string, string>;
}

/** Asks for the trade password and submits it. Completes with the result, or with `undefined` if the user gives up. */
export function showTradePasswordSheet<R>({
  action,
  summary,
  ...options
}: PasswordSheetOptions<R>): Promise<R | undefined> {
  const entryOptions = { ...options, life: new Lifetime(), isFirstStep: action === undefined };
  return showCodeSheet(entryOptions, (entry, close) => (
    <CodeSheet
      title="请输入交易密码"
      codeName="交易密码"
      action={action}
      entry={entry}
      onClose={close}
      above={<OrderSummary summary={summary} />}
      below={<ForgottenPassword onRecovered={close} />}
    />
  ));
}

function ForgottenPassword({ onRecovered }: { onRecovered: () => void }) {
  return (
    <Touchable onPress={() => recoverAndReturn(onRecovered)} hitSlop={7} style={styles.forgotten}>
      <Label size={13} color={AppColors.brandRed}>
        忘记密码
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  forgotten: {
    alignSelf: "flex-end",
    minWidth: 80,
    height: 30,
    marginTop: 6,
    alignItems: "flex-end",
    justifyContent: "center",
  },
});
