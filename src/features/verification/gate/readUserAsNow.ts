import { memberApi } from "@/api/user/member";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { onPresentPage } from "@/ui_kit/navigation/PageStack";

/** A second press that comes before the overlay asks for nothing. */
const unlessReading = oneAtATime();

/**
 * The logged-in user's record as it is now: on another phone, overnight or by a request whose answer was lost it may
 * have become another one than the app knows. Nothing where it can't be read, which the user is told, and where he has
 * gone on to another page or has logged out meanwhile.
 */
export async function readUserAsNow(): Promise<UserInfoVO | undefined> {
  const { generation } = sessionStore;
  const stays = onPresentPage();
  const isAwaited = () => generation === sessionStore.generation && stays();
  try {
    const user = await unlessReading(() => withLoading(memberApi.getMemberInfo));
    return isAwaited() ? user : undefined;
  } catch (error) {
    if (isAwaited()) showFailure(error);
    return undefined;
  }
}
