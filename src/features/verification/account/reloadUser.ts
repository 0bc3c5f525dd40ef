import { memberApi } from "@/api/user/member";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { rememberTopPage } from "@/ui_kit/navigation/PageStack";

/** Ignores a second press that comes before the loading overlay appears. */
const unlessReading = oneAtATime();

/**
 * Loads the logged-in user's record, which may have changed since the last request, for example on another phone.
 * Completes with `undefined` if the request fails, which the user is told, or if the user has left the page or logged
 * out meanwhile. With `isBusy` there is no loading overlay, because the page already shows that the user has to wait.
 */
export async function reloadUser(isBusy = false): Promise<UserInfoVO | undefined> {
  const { generation } = sessionStore;
  const stays = rememberTopPage();
  const isAwaited = () => generation === sessionStore.generation && stays();
  try {
    const { getMemberInfo } = memberApi;
    const user = await unlessReading(() => (isBusy ? getMemberInfo() : withLoading(getMemberInfo)));
    return isAwaited() ? user : undefined;
  } catch (error) {
    if (isAwaited()) showFailure(error);
    return undefined;
  }
}
