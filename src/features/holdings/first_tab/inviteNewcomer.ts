import type { Lifetime } from "@/core/Lifetime";
import { appUtilsStore } from "@/core/store/appStores";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

const LOOK_AROUND = 2_000;

interface Place {
  page: PageHandle;
  life: Lifetime;
  /** Whether the tab is the one chosen. */
  isInView: () => boolean;
}

/**
 * Once for each installation, whoever isn't logged in is led to the login after a first look at the tab. Who has
 * gone on to another tab or to the login by himself is left in peace.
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
  // The guide to the app may still lie over it.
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
