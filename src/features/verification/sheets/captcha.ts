import { eventBus } from "@/core/EventBus";
import { CaptchaPassedEvent } from "@/core/events";
import { ReplyCode } from "@/core/net/envelope";
import type { Outcome } from "@/core/net/Outcome";
import { pageStack } from "@/ui_kit/navigation/PageStack";

let endLastWait = () => {};

/** The captcha lies before the user. Who begins something else, or has left the page, doesn't go on with it. */
export function passesCaptcha(): Promise<boolean> {
  giveUpCaptcha();
  const page = pageStack.top;
  return new Promise((resolve) => {
    const end = (hasPassed: boolean) => {
      stopListening();
      resolve(hasPassed);
    };
    const stopListening = eventBus.on(CaptchaPassedEvent, () => end(page?.isOnTop() === true));
    endLastWait = () => end(false);
  });
}

export function giveUpCaptcha(): void {
  endLastWait();
}

export function needsCaptcha(outcome: Outcome<unknown> | undefined): boolean {
  return outcome?.kind === "refused" && outcome.error.code === ReplyCode.captchaNeeded;
}
