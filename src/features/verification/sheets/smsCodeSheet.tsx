import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { Lifetime } from "@/core/Lifetime";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { SendCodeButton } from "@/ui_kit/forms/SendCodeButton";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { CodeSheet, showCodeSheet } from "./CodeSheet";
import { OrderSummary } from "./OrderSummary";
import { SmsDelivery, type SmsDeliveryOptions } from "./SmsDelivery";

export interface SmsCodeSheetOptions<R> extends Omit<SmsDeliveryOptions, "life"> {
  action: string;
  /** Describes the order line by line, if the page beneath doesn't show it. */
  summary?: Record<string, string>;
  /** `serialNo` is the serial number of the last SMS, if one was sent. */
  submit: (code: string, serialNo?: string) => Promise<R | undefined>;
}

/** Asks for an SMS code and submits it. Completes with the result, or with `undefined` if the user gives up. */
export function showSmsCodeSheet<R>({
  action,
  summary,
  submit,
  ...sms
}: SmsCodeSheetOptions<R>): Promise<R | undefined> {
  const life = new Lifetime();
  const delivery = new SmsDelivery({ ...sms, life });
  const options = {
    life,
    submit: (code: string) => submit(code, delivery.serialNo),
    isMistyped: (error: unknown) => delivery.noteMistyped(error),
  };
  return showCodeSheet(options, (entry, close) => (
    <CodeSheet
      title="短信验证"
      codeName="短信验证码"
      action={action}
      entry={entry}
      onClose={close}
      above={
        <>
          <OrderSummary summary={summary} />
          <Delivery delivery={delivery} />
        </>
      }
    />
  ));
}

const Delivery = observer(function Delivery({ delivery }: { delivery: SmsDelivery }) {
  const { mobile, serialNo, wasMistyped } = delivery;
  return (
    <View style={styles.delivery}>
      <Label lineHeight={1.5} color={wasMistyped ? AppColors.brandRed : AppColors.textPrimary} aria-live="polite">
        {wasMistyped ? "验证码错误，请重新输入" : "为了保障您的账户安全，请输入手机短信验证码"}
      </Label>
      <Label size={12} color={AppColors.textHint} lineHeight={1.5} style={styles.sentTo}>
        {sentTo(serialNo)}
      </Label>
      <View style={styles.number}>
        <Label size={24} weight="500" color={AppColors.textTitle} lineHeight={1.5}>
          {TextFormat.maskPhone(mobile)}
        </Label>
        <SendCodeButton sms={delivery} size={14} />
      </View>
    </View>
  );
});

function sentTo(serialNo: string | undefined): string {
  if (serialNo === undefined) return "验证码将发送至";
  return serialNo === "" ? "验证码已发送至" : `验证码(序列号：${serialNo})已发送至`;
}

const styles = StyleSheet.create({
  delivery: { marginBottom: 25 },
  sentTo: { marginTop: 20, marginBottom: 5 },
  number: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
});
