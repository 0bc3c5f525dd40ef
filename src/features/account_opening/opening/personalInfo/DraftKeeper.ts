import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import type { JsonObject } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";

const PAUSE = 1_000;

/** The draft with these answers in place of its own. What other steps put there stays. */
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
 * Keeps the answers at the back-end while the user gives them, so that another day goes on from there. It works
 * unseen: what can't be kept is still on the page.
 */
export class DraftKeeper {
  private latest: JsonObject = {};
  private isSaved = true;
  private timer: ReturnType<typeof setTimeout> | undefined;
  private lastSave = Promise.resolve();
  private readonly session = sessionStore.generation;

  /** `draft` takes the place of one that the back-end doesn't have. */
  constructor(private readonly draft: OpeningDraftVO) {}

  /** Waits for a pause in typing. */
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

  /** One after the other, so that the latest is what remains. Answers that couldn't be saved are sent again here. */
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
      // Somebody else may have logged in meanwhile.
      if (sessionStore.isSomebodyElses(this.session)) return;
      await UserCenterApi.saveOpeningDraft(JSON.stringify(OpeningDraftVO.write(withAnswers(draft, latest))));
      this.isSaved = isLatest();
    } catch (error) {
      repeatAfterCaptcha(error, isLatest, () => this.flush());
    }
  }
}
