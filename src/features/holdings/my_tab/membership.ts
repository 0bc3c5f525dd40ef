import { membershipApi } from "@/api/user/membership";
import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { sessionStore } from "@/core/store/SessionStore";
import type { MemberStateVO } from "@/core/store/UserInfoVO";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { openVipHome } from "../common/openVipHome";

export function isMember({ locked = true }: MemberStateVO = {}): boolean {
  return !locked;
}

/** Makes the user a member and shows their level. If this fails, the user gets no message. */
export function unlockMembership(): Promise<void> {
  const { generation } = sessionStore;
  return submitForm(
    async () => {
      await membershipApi.unlockMember();
      await refreshUserInfo();
      if (generation === sessionStore.generation) congratulate();
    },
    () => {},
  );
}

function congratulate(): void {
  keepUnlocked();
  showAlertDialog(`恭喜您成为岚石会员当前等级:V${sessionStore.user?.memberInfo?.level ?? 0}`, {
    leftText: "确定",
    singleColor: AppColors.brandRed,
    onLeft: openVipHome,
  });
}

/** Marks the user as a member, in case their new record couldn't be loaded. */
function keepUnlocked(): void {
  const { user } = sessionStore;
  if (user?.memberInfo?.locked) sessionStore.setUser({ ...user, memberInfo: { ...user.memberInfo, locked: false } });
}
