import type { Lifetime } from "@/core/Lifetime";
import { showTopToast } from "@/ui_kit/dialog/toast";
import { repeatAfterCaptcha } from "@/ui_kit/forms/repeatAfterCaptcha";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** A trade that was refused until the user has passed a captcha is confirmed anew: nobody keeps its password. */
export function confirmAgainAfterCaptcha(life: Lifetime, page: PageHandle, paths: string[], confirm: () => void): void {
  const goOn = () => {
    showTopToast("人机验证已完成,输入交易密码后将继续进行操作！");
    confirm();
  };
  repeatAfterCaptcha(life, page, Object.fromEntries(paths.map((path) => [path, goOn])));
}
