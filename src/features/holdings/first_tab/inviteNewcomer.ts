import type { Lifetime } from "@/core/Lifetime";
import { appUtilsStore } from "@/core/store/appStores";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** In milliseconds. New users can look at the first tab for this time before the login page opens. */
const LOOK_AROUND = 2_000;

interface Place {
  page: PageHandle;
  life: Lifetime;
  /** Whether the first tab is selected. */
  isInView: () => boolean;
}

/**
 * Opens the login page for a new user who has looked at the first tab for a moment. This happens at most once for each
 * installation, and not if the user has gone to another tab or has logged in meanwhile.
 */
export function inviteNewcomer({ page, life, isInView }: Place): void {
  if (appUtilsStore.read()?.firstLogin !== true || sessionStore.isLoggedIn) return;
  appUtilsStore.save({ firstLogin: false });
  const { generation } = sessionStore;
  const invite = () => {
    if (!isInView() || sessionStore.generation !== generation) return;
    if (page.isOnTop()) pushPage("UserPasswordLogonPage");
    else waitForPage();
  };
  // If the guide or another page covers the tab, waits until the tab is visible, and then for `LOOK_AROUND` again.
  const waitForPage = () => {
    const stop = life.add(
      page.onUncovered(() => {
        stop();
        life.after(LOOK_AROUND, invite);
      }),
    );
  };
  life.after(LOOK_AROUND, invite);
}
