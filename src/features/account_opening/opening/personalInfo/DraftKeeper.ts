import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import type { JsonObject } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";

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
  private readonly session = sessionStore.generation;

  /** If the back-end has no draft yet, the answers are added to `draft`. */
  constructor(private readonly draft: OpeningDraftVO) {}

  /** Saves the answers after a pause in typing. */
  keepSoon(answers: JsonObject): void {
    this.latest = answers;
    this.isSaved = false;
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.flush(), PAUSE);
  }

  keep(answers: JsonObject): void {
    this.keepSoon(answers);
    this.flush();
  }

  /** Saves the latest answers now, if they aren't saved yet. Waits for earlier requests, so that the last one wins. */
  flush(): void {
    clearTimeout(this.timer);
    this.lastSave = this.lastSave.then(() => this.save());
  }

  private async save(): Promise<void> {
    const { latest } = this;
    const isLatest = () => latest === this.latest;
    if (this.isSaved) return;
    try {
      const draft = (await UserCenterApi.getOpeningDraft()) ?? this.draft;
      // Another user may have logged in meanwhile. Their draft must not be changed.
      if (sessionStore.isSomebodyElses(this.session)) return;
      await UserCenterApi.saveOpeningDraft(JSON.stringify(OpeningDraftVO.write(withAnswers(draft, latest))));
      this.isSaved = isLatest();
    } catch (error) {
      repeatAfterCaptcha(error, isLatest, () => this.flush());
    }
  }
}
