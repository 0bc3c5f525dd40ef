import { membershipApi } from "@/api/user/membership";
import { showAlertDialog, toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** The back-end's reply if this share has completed the task. */
const NEWLY_DONE = "s";

/** Tells the back-end that the user has shared something, because they may get reward points for it. */
export async function reportShareTask(onDone?: () => void): Promise<void> {
  try {
    if ((await membershipApi.receiveMemberTask()) === NEWLY_DONE) setTimeout(() => tellReward(onDone), 1_000);
  } catch (error) {
    toastRequestFailure(error);
  }
}

function tellReward(onDone?: () => void): void {
  showAlertDialog("任务完成,恭喜您获得10沐可", {
    leftText: "我知道了",
    singleColor: AppColors.brandRed,
    onLeft: onDone,
  });
}
