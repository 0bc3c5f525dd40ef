import { SendCodeButton, type SendCodeButtonProps } from "./SendCodeButton";
import { TextInputRow, type TextInputRowProps } from "./TextInputRow";

type RowProps = Omit<TextInputRowProps, "hint"> & { hint?: string };
type Sms = Pick<SendCodeButtonProps, "sms">;

interface MobileAndCodeRowsProps extends Sms {
  mobile: RowProps["field"];
  code: RowProps["field"];
  /** Called when the user presses the return key after typing the code. */
  onSubmit: () => void;
}

/** The rows for a mobile number and for the SMS code that is sent to it. */
export function MobileAndCodeRows({ mobile, code, sms, onSubmit }: MobileAndCodeRowsProps) {
  return (
    <>
      <MobileRow field={mobile} next={code} />
      <SmsCodeRow field={code} sms={sms} onSubmitEditing={onSubmit} />
    </>
  );
}

export function MobileRow(row: RowProps) {
  return (
    <TextInputRow hint="请输入手机号" inputMode="numeric" autoComplete="tel" font="DIN-Regular" clearable {...row} />
  );
}

export function SmsCodeRow({ sms, ...row }: RowProps & Sms) {
  return (
    <TextInputRow
      hint="请输入验证码"
      inputMode="numeric"
      autoComplete="one-time-code"
      font="DIN-Regular"
      trailing={<SendCodeButton sms={sms} />}
      {...row}
    />
  );
}
