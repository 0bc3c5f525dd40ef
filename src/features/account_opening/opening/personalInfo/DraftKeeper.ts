import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { repeatAfterCaptcha } from "@/core/net/captcha";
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
 * How often the same answers are sent again after a captcha. Each of the two requests may need one. Without a limit, a
 * back-end that accepts no captcha would demand one after the other.
 */
const MOST_REPEATS = 2;

/**
 * Saves the user's answers at the back-end while they type, so that they can continue on another day. Failures aren't
 * shown, because the answers are still on the page.
 */
export class DraftKeeper {
  private latest: JsonObject = {};
  private isSaved = true;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private lastSave = Promise.resolve();
  /** The answers that weren't saved because the back-end wanted a captcha. */
  private refused: JsonObject | undefined;
  private repeats = 0;

  /** If the back-end has no draft yet, the answers are added to `draft`. */
  constructor(
    private readonly page: PageHandle,
    private readonly draft: OpeningDraftVO,
  ) {}

  /** Saves the answers after a pause in typing. */
  keepSoon(answers: JsonObject): void {
    this.latest = answers;
    this.isSaved = false;
    this.repeats = 0;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.flush(), PAUSE);
  }

  /** Saves the answers of the completed page now. */
  keep(answers: JsonObject): void {
    this.keepSoon(answers);
    this.flush();
  }

  /** Called when the page closes. Doesn't open a captcha again that the user has closed. */
  leave(): void {
    if (this.latest !== this.refused) this.flush();
  }

  /** Waits for earlier requests, so that the latest answers win. */
  private flush(): Promise<void> {
    clearTimeout(this.timer);
    this.lastSave = this.lastSave.then(() => this.save());
    return this.lastSave;
  }

  private async save(): Promise<void> {
    if (this.isSaved) return;
    const { latest } = this;
    try {
      const draft = (await UserCenterApi.getOpeningDraft()) ?? this.draft;
      // Another user may have logged in meanwhile. Their draft must not be changed.
      if (this.page.isSomebodyElses()) return;
      await UserCenterApi.saveOpeningDraft(JSON.stringify(OpeningDraftVO.write(withAnswers(draft, latest))));
      this.isSaved = latest === this.latest;
    } catch (error) {
      if (needsCaptcha(error)) this.refused = latest;
      repeatAfterCaptcha(
        error,
        () => this.repeats++ < MOST_REPEATS,
        () => this.flush(),
      );
    }
  }
}
