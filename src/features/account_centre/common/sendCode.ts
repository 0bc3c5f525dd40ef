import { UserCenterApi } from "@/api/user/UserCenterApi";
import { showToast } from "@/ui_kit/dialog/toast";
import { tellUnsentCode } from "@/ui_kit/forms/SmsCodeSender";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";

interface CodeRequest {
  mobile: string;
  purpose: "tradePasswordRecovery" | "accountMobileChange" | "loginMobileChange";
  onDone?: (isDone: boolean) => void;
}

/** Sends an SMS code, and opens the page where the user types it. */
export function sendCode({ mobile, purpose, onDone }: CodeRequest): Promise<void> {
  return submitForm(async () => {
    await UserCenterApi.sendSmsCode(mobile, purpose);
    showToast("验证码发送成功");
    pushPage("SmsCodePage", { title: "请输入短信验证码", mobile, purpose, onDone });
  }, tellUnsentCode);
}
