import { CaptchaPassedEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { readLastPostPath } from "@/core/store/preferences";

/**
 * The back-end may refuse a request until the user has passed a captcha. Then the page in view sends it again:
 * `requests` names the page's own by their paths, such as "/user/send".
 */
export function repeatAfterCaptcha(
  life: Lifetime,
  page: { isOnTop(): boolean },
  requests: Record<string, () => void>,
): void {
  life.on(CaptchaPassedEvent, () => {
    if (page.isOnTop()) requests[readLastPostPath()]?.();
  });
}
