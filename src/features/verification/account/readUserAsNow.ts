import { memberApi } from "@/api/user/member";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showTopToast } from "@/ui_kit/dialog/toast";
import { onPresentPage } from "@/ui_kit/navigation/PageStack";

/** A second press that comes before the overlay asks for nothing. */
const unlessReading = oneAtATime();

/**
 * The logged-in user's record as it is now: on another phone, overnight or by a request whose answer was lost it may
 * have become another one than the app knows. Nothing where it can't be read, which the user is told, and where he has
 * gone on to another page or has logged out meanwhile. `isBusy` when he already sees that he has to wait.
 */
export async function readUserAsNow(isBusy = false): Promise<UserInfoVO | undefined> {
  const { generation } = sessionStore;
  const stays = onPresentPage();
  const isAwaited = () => generation === sessionStore.generation && stays();
  try {
    const { getMemberInfo } = memberApi;
    const user = await unlessReading(() => (isBusy ? getMemberInfo() : withLoading(getMemberInfo)));
    return isAwaited() ? user : undefined;
  } catch (error) {
    if (isAwaited()) showFailure(error);
    // Who asked has given up: waiting for the captcha would leave his page stuck when the user closes it.
    repeatAfterCaptcha(error, isAwaited, () => showTopToast("人机验证已完成,请继续操作"));
    return undefined;
  }
}
