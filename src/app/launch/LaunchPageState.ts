/*
 * Decides what the user sees between the start of the app and the tabs. `start` takes one of three
 * routes: the first consent, the consent to changed terms, or `enter`, which shows a stored advert
 * or goes on at once. Adverts end in `goNext` through a timer, the skip button, a picture error or
 * a tap with a usable target. The first consent is the exception: it opens the introduction
 * directly. Timers and the dialog's dismissal are registered on `life`, which `goNext` ends before
 * it waits for anything.
 */
import type { SplashAdVO } from "@/api/market/launch";
import { memberApi } from "@/api/user/member";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { startLocalWebServer } from "@/core/localWeb/localWebServer";
import { observed } from "@/core/observed";
import { appUtilsStore } from "@/core/store/appStores";
import {
  POLICY_AT_FIRST_CONSENT,
  readAgreedPolicy,
  readNewPolicyNumber,
  saveAgreedPolicy,
  saveAgreedPolicyNumber,
  savePolicyRefresh,
  transferData,
} from "@/core/store/preferences";
import { isNotEmptyString } from "@/core/text";
import type { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import type { HomeArguments } from "../home/HomeArguments";
import { isToBeShown, onboardingConfig, rememberShown } from "../onboarding/onboardingConfig";
import { whenDatabaseReady } from "../stores";
import { holdMessages } from "./heldMessages";
import { fetchConfigForLater, hasPolicyChanged, startReporting } from "./launch";
import { showPrivacyConsentDialog } from "./PrivacyConsentDialog";
import { loadSplashAd } from "./splashAds";

/** In milliseconds. An advert whose picture takes longer to load isn't shown. */
const PICTURE_TIME_OUT = 2_000;

/** In seconds. How long an advert without a `waitTime` is shown. */
const USUAL_ADVERT_TIME = 3;

/** Asks for the consent to the privacy terms, shows an advert or the introduction, and then opens the tabs. */
export class LaunchPageState implements PageState {
  advert: SplashAdVO | undefined = undefined;
  /** In seconds. How long the advert will still be shown. */
  remaining = 0;

  readonly life = new Lifetime();
  private dialog: DialogBuilder | undefined = undefined;
  /**
   * Never reset: the first call of `goNext` decides where the app goes.
   */
  private isGoingOn = false;
  /**
   * Cancels the time-out for the picture. Set only when there is an advert.
   */
  private stopWaiting: (() => void) | undefined = undefined;

  constructor() {
    observed(this);
  }

  start(): void {
    holdMessages();
    // Reads `dialog` only when it runs, so one registration covers both kinds of dialog, and the
    // route without any.
    this.life.add(() => this.dialog?.dismiss());
    // The new number is read before the dialog opens, and that same number is saved on agreement.
    // With 3 agreed and 4 new, 3 < 4 asks; afterwards 4 < 4 is false, and the next start doesn't
    // ask again.
    if (!readAgreedPolicy()) this.showConsentDialog();
    else if (hasPolicyChanged()) this.showPolicyUpdateDialog(readNewPolicyNumber());
    else this.enter();
    startLocalWebServer();
  }

  private showConsentDialog(): void {
    this.dialog = showPrivacyConsentDialog(() => {
      startReporting();
      // The page opens without waiting for the database or for the report, whose failure is
      // ignored.
      whenDatabaseReady().then(keepFirstConsent);
      memberApi.reportPrivacyConsent().catch(() => {});
      // Without a `config` the introduction uses the app's own texts. `rememberShown` isn't called
      // here, so a configured introduction can still appear at a later start.
      pushReplacementPage("OnboardingPage");
    });
  }

  private showPolicyUpdateDialog(policyNumber: number): void {
    this.dialog = showPrivacyConsentDialog(() => {
      saveAgreedPolicyNumber(policyNumber);
      this.enter();
    });
  }

  private enter(): void {
    startReporting();
    this.advert = loadSplashAd();
    if (!this.advert) return void this.goNext();
    // `||` also replaces a `waitTime` of 0, which would otherwise end the advert at the first
    // tick.
    this.remaining = this.advert.waitTime || USUAL_ADVERT_TIME;
    this.stopWaiting = this.life.after(PICTURE_TIME_OUT, () => this.goNext());
  }

  /** Called when the advert's picture has loaded. Starts the countdown. */
  pictureShown(): void {
    // Without this, the time-out would still leave the page two seconds after `enter`, in the
    // middle of the countdown.
    this.stopWaiting?.();
    // With 3 seconds, the ticks show 2, then 1, and the third one goes on. The button never shows
    // 0.
    this.life.every(1_000, () => {
      if (this.remaining > 1) this.remaining--;
      else this.goNext();
    });
  }

  onAdvertTap(): void {
    // The tap is recorded before its target is checked. If the kind of jump is unknown or its data
    // is incomplete, the page stays and the countdown runs on.
    const { title, id, whetherJump, productCode, productName, webLink, webIsFullScreen } = this.advert ?? {};
    appUtilsStore.save({ firstLogin: false });
    Analytics.onEvent("SplashAdvClick ", { title: title ?? null, id: id ?? null });
    switch (whetherJump) {
      case "JUMP_FUND":
        if (isNotEmptyString(productCode) && isNotEmptyString(productName)) {
          this.goNext({ whetherJump, productCode, productName });
        }
        break;
      case "JUMP_NEW_FUND":
      case "INVITE_USER":
        this.goNext({ whetherJump });
        break;
      case "JUMP_WEB":
      case "JUMP_WECHAT_MINI":
        if (isNotEmptyString(webLink)) this.goNext({ whetherJump, webLink, webIsFullScreen });
        break;
    }
  }

  /** Replaces this page by the introduction if there is a new one, otherwise by the tabs. Works only once. */
  async goNext(jump?: HomeArguments): Promise<void> {
    // The flag is set before the first `await`, so a tap or tick that comes while the
    // configuration is loading can't open a second page.
    if (this.isGoingOn) return;
    this.isGoingOn = true;
    this.life.end();
    const config = await onboardingConfig();
    // If the introduction is shown, `jump` is dropped, and the advert's target isn't opened.
    if (config && isToBeShown(config)) {
      pushReplacementPage("OnboardingPage", { config });
      rememberShown(config);
    } else pushReplacementPage("HomePage", jump);
    fetchConfigForLater();
  }
}

/**
 * Clearing the refresh flag makes `hasPolicyChanged` false, whatever the policy numbers are. The
 * caller waits for the database before these writes.
 */
function keepFirstConsent(): void {
  saveAgreedPolicy(true);
  savePolicyRefresh(false);
  transferData.write("is_first_start", false);
  saveAgreedPolicyNumber(POLICY_AT_FIRST_CONSENT);
}
