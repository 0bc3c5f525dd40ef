import { SendCodeButton, type SendCodeButtonProps } from "./SendCodeButton";
import { TextInputRow, type TextInputRowProps } from "./TextInputRow";

type RowProps = Omit<TextInputRowProps, "hint"> & { hint?: string };
type Sms = Pick<SendCodeButtonProps, "sms">;

interface MobileAndCodeRowsProps extends Sms {
  mobile: RowProps["field"];
  code: RowProps["field"];
  /** The keyboard's own key was pressed after the code. */
  onSubmit: () => void;
}

/** A mobile number, and the code that is sent to it. */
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
