import type { ActivityVO } from "@/api/user/membership";
import { fetchMissingUserInfo } from "@/api/user/refreshUserInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";

export class ActivityCenterPageState implements PageState {
  readonly life = new Lifetime();
  readonly activities = new Loader<ActivityVO[]>({
    life: this.life,
    load: () => UserCenterApi.listHomeActivities(),
    ages: true,
    isEmpty: (activities) => activities.length === 0,
    onFailed: toastRequestFailure,
  });

  start(): void {
    this.activities.load();
    fetchMissingUserInfo();
  }
}
