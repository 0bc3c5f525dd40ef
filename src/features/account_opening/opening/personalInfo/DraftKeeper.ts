import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { needsCaptcha } from "@/core/net/Outcome";
import type { JsonObject } from "@/core/record";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** In milliseconds. Answers are saved when the user has stopped typing for this long. */
const PAUSE = 1_000;

/** Returns the draft with new answers. Data from other steps remain, such as the bank card. */
export function withAnswers(draft: OpeningDraftVO, answers: JsonObject): OpeningDraftVO {
  const { historyIdCard, bankCardNo, bankMobile, bankName, bankSerial, sdcardImgPath, sdcardImgPathBack } = draft;
  return {
    historyIdCard,
    bankCardNo,
    bankMobile,
    bankName,
    bankSerial,
    sdcardImgPath,
    sdcardImgPathBack,
    ...OpeningDraftVO.read(answers),
  };
}

/**
 * Saves the user's answers at the back-end while they type, so that they can continue on another day. Failures aren't
 * shown, because the answers are still on the page.
 */
export class DraftKeeper {
  private latest: JsonObject = {};
  private isSaved = true;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private lastSave = Promise.resolve();
  /** The answers that weren't saved because the user has closed a captcha. They aren't sent again by themselves. */
  private refused: JsonObject | undefined;

  /** If the back-end has no draft yet, the answers are added to `draft`. */
  constructor(
    private readonly page: PageHandle,
    private readonly draft: OpeningDraftVO,
  ) {}

  /** Saves the answers after a pause in typing. */
  keepSoon(answers: JsonObject): void {
    this.latest = answers;
    this.isSaved = false;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.flush(), PAUSE);
  }

  /** Saves the answers of the completed page now. */
  keep(answers: JsonObject): void {
    this.keepSoon(answers);
    this.flush();
  }

  /** Saves answers that the user has typed since their login expired. */
  loggedIn(): void {
    this.refused = undefined;
    this.flush();
  }

  /** Saves the answers now, but waits for earlier requests, so that the latest answers win. */
  flush(): void {
    clearTimeout(this.timer);
    this.lastSave = this.lastSave.then(() => this.save());
  }

  private async save(): Promise<void> {
    if (this.isSaved || this.latest === this.refused) return;
    const { latest } = this;
    try {
      const draft = (await UserCenterApi.getOpeningDraft()) ?? this.draft;
      // Another user may have logged in meanwhile. Their draft must not be changed.
      if (this.page.isSomebodyElses()) return;
      await UserCenterApi.saveOpeningDraft(JSON.stringify(OpeningDraftVO.write(withAnswers(draft, latest))));
      this.isSaved = latest === this.latest;
    } catch (error) {
      if (needsCaptcha(error)) this.refused = this.latest;
    }
  }
}
