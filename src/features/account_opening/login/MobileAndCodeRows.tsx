import type { InputField } from "@/ui_kit/forms/InputField";
import { SendCodeButton, type SendCodeButtonProps } from "@/ui_kit/forms/SendCodeButton";
import { TextInputRow } from "@/ui_kit/forms/TextInputRow";

export interface MobileAndCode extends Pick<SendCodeButtonProps, "sms"> {
  mobile: InputField;
  code: InputField;
}

/** A mobile number, and the code that is sent to it. */
export function MobileAndCodeRows({ mobile, code, sms }: MobileAndCode) {
  return (
    <>
      <TextInputRow
        field={mobile}
        hint="请输入手机号"
        inputMode="numeric"
        autoComplete="tel"
        font="DIN-Regular"
        clearable
      />
      <SmsCodeRow code={code} sms={sms} hint="请输入验证码" />
    </>
  );
}

export function SmsCodeRow({ code, sms, hint }: Omit<MobileAndCode, "mobile"> & { hint: string }) {
  return (
    <TextInputRow
      field={code}
      hint={hint}
      inputMode="numeric"
      autoComplete="sms-otp"
      font="DIN-Regular"
      trailing={<SendCodeButton sms={sms} />}
    />
  );
}
