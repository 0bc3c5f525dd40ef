import { eventBus } from "@/core/EventBus";
import { MessageStateEvent } from "@/core/events";
import { isAndroid } from "@/core/host/host";
import type { NativeReply } from "@/core/host/NativeHost";
import { debugPrint } from "@/core/log";
import { CaptchaResult, passCaptcha } from "@/core/net/captcha";
import { isJsonObject } from "@/core/record";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { readMessage } from "../bridge/Caller";
import { openPushMessage, type PushPayload } from "./pushJumps";

const handlers: Record<string, (event: Record<string, unknown>) => void> = {
  goBackUMPushInfo: ({ extra, aps }) => handlePush(isAndroid ? extra : aps),
  // The push message that has started the app.
  offLineUMPushInfo: ({ messageData, aps }) => handlePush(isAndroid ? extraOf(messageData) : aps),
  getWebTicket: ({ jsonBody }) => handleCaptcha(jsonBody),
};

/** Handles events of the phone's native code that no page has handled: tapped push messages and results of captchas. */
export function handleCommonNativeMessage({ replyMap: event }: NativeReply): void {
  if (event) handlers[String(event.methodname)]?.(event);
}

function handlePush(payload: unknown): void {
  if (!isJsonObject(payload) || !isNotEmptyString(payload.ext_msg_type)) return;
  try {
    openPushMessage(payload as PushPayload);
    eventBus.fire(new MessageStateEvent(true));
  } catch (error) {
    debugPrint((error as Error).message);
  }
}

/** Returns the payload of the push message that has started the app, which arrives as one JSON text. */
function extraOf(message: unknown): unknown {
  try {
    return JSON.parse(String(message)).extra;
  } catch {
    return undefined;
  }
}

/** Called with a captcha's result. A ticket that contains "terror" means that the captcha service itself has failed. */
function handleCaptcha(result: unknown): void {
  if (typeof result !== "string") return;
  const { ticket = "", randstr = "" } = readMessage(CaptchaResult, result) ?? {};
  if (!ticket || !randstr) return;
  if (ticket.includes("terror")) showToast("智能认证服务出错，请稍后重试");
  else passCaptcha(`${ticket}|${randstr}`);
}
