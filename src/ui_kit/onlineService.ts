import { customerServiceLink } from "@/core/config/settings";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { showAlertDialog } from "./dialog/alerts";

/** Opens the chat with the customer service in WeChat, once the user agrees to leave the app. */
export function openOnlineService(): void {
  showAlertDialog("即将打开微信进行咨询对话", {
    leftText: "取消",
    rightText: "确认",
    onRight: () => NativeBridgeApi.tell("goLinkJumpWXKF", [customerServiceLink]),
  });
}
