import { TradeSubmitResultVO } from "@/api/trade/submission";
import { giveUpCaptcha } from "@/core/net/captcha";
import { ApiError } from "@/core/net/envelope";
import { type Outcome, outcomeOf } from "@/core/net/Outcome";
import { isJsonObject } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import { showErrorPrompt, showNotice, tellFailure, warnOfFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast, showTopToast } from "@/ui_kit/dialog/toast";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { pageStack, rememberTopPage } from "@/ui_kit/navigation/PageStack";
import { offerNewPassword, recoverAndReturn } from "../trade_password/recoverTradePassword";
import { BiometricStore, BiometricsState } from "./biometrics/BiometricStore";
import { offerBiometrics } from "./biometrics/offerBiometrics";
import { fetchBiometricPassword, keepBiometricPassword } from "./biometrics/phoneVault";
import { wantsToType } from "./biometrics/wantsToType";
import { showTradePasswordSheet } from "./passwordSheet";
import { isAboutBlockedInvestor, refusalText } from "./refusalText";
import { hasCode, isPasswordLocked, SubmitCode } from "./replies";
import { type SmsCodeSheetOptions, showSmsCodeSheet } from "./smsCodeSheet";
import type { SecondFactor, TradeVerificationOptions } from "./verificationOptions";
import { submitUnderOverlay } from "./verifyingOverlay";

/**
 * The `generation` of the session in which an action is being submitted. `undefined` if no action is being submitted.
 * The user may have closed the action's sheet already, but can't begin another action yet.
 */
let submittingIn: number | undefined;

function isSubmitting(): boolean {
  return submittingIn !== undefined && !sessionStore.isSomebodyElses(submittingIn);
}

/** Lets the user confirm one action, submits it, and tells them if it has failed. */
export class TradeVerification<R> {
  /** The password with which the action was last submitted: typed by the user, or stored on the phone. */
  private password = "";
  private readonly page = pageStack.top;
  private readonly generation = sessionStore.generation;

  constructor(private readonly options: TradeVerificationOptions<R>) {}

  async run(): Promise<Outcome<R> | undefined> {
    if (isSubmitting()) {
      showToast("正在处理，请稍候");
      return undefined;
    }
    // Gives up an earlier order that still waits for its captcha. Otherwise, both orders could be sent.
    giveUpCaptcha();
    const outcome = await outcomeOf(this.confirm().catch((error) => this.retryWithCode(error)));
    if (this.isSomebodyElses) return undefined;
    if (outcome.kind !== "done") {
      this.tell(outcome);
      return outcome;
    }
    const { result } = outcome;
    if (result === undefined) return undefined;
    await this.followUp(result);
    return { kind: "done", result };
  }

  /** Whether another user has logged in since the action began. They mustn't be asked to confirm it. */
  private get isSomebodyElses(): boolean {
    return sessionStore.isSomebodyElses(this.generation);
  }

  /**
   * Runs a step, and repeats it if the back-end demands a captcha and the user passes it. Earlier steps aren't
   * repeated. Completes with `undefined` if the user doesn't pass the captcha, or leaves the page.
   */
  private async pastCaptcha(step: () => Promise<R | undefined>, tellPassed = () => {}): Promise<R | undefined> {
    try {
      return await step();
    } catch (error) {
      const captcha = error instanceof ApiError ? error.captcha : undefined;
      if (!captcha) throw error;
      const stays = rememberTopPage();
      if (!(await captcha.isPassed) || !stays() || this.isSomebodyElses) return undefined;
      tellPassed();
      return this.pastCaptcha(step, tellPassed);
    }
  }

  private confirm(): Promise<R | undefined> {
    const { passwordThenSms, needsPassword = true } = this.options;
    if (!needsPassword) return this.pastCaptcha(() => withLoading(() => this.submitWith("")));
    if (passwordThenSms) return this.confirmByPasswordAndCode();
    return this.pastCaptcha(
      () => (this.usesBiometrics ? this.confirmByBiometrics() : this.confirmByPassword()),
      () => {
        if (!this.usesBiometrics) showTopToast("人机验证已完成,输入交易密码后将继续进行操作！");
      },
    );
  }

  private get usesBiometrics(): boolean {
    const { allowBiometric = true, passwordThenSms } = this.options;
    return allowBiometric && !passwordThenSms && BiometricStore.getBiometricsState() === BiometricsState.on;
  }

  private async confirmByPassword(): Promise<R | undefined> {
    const { title, summary } = this.options;
    if (this.isSomebodyElses) return undefined;
    return showTradePasswordSheet({
      action: title,
      summary,
      submit: (password) => this.submitWith(password),
      isMistyped(error) {
        const isWrong = hasCode(error, SubmitCode.wrongPassword);
        if (isWrong) warnOfFailure(error);
        return isWrong;
      },
    });
  }

  private async confirmByPasswordAndCode(): Promise<R | undefined> {
    const password = await showTradePasswordSheet({ submit: async (digits) => digits });
    if (password === undefined) return undefined;
    return this.askForCode({
      action: "提交",
      mobile: sessionStore.user?.mobile ?? "",
      purpose: "accountClosing",
      submit: (code) => this.submitWith(`${code}|${password}`),
    });
  }

  /** Asks for an SMS code. After a captcha the user types the same code again, and no new SMS is sent. */
  private askForCode(sheet: SmsCodeSheetOptions<R>): Promise<R | undefined> {
    let { sentSerialNo } = sheet;
    return this.pastCaptcha(() =>
      showSmsCodeSheet({
        ...sheet,
        sentSerialNo,
        submit(code, serialNo) {
          sentSerialNo = serialNo;
          return sheet.submit(code, serialNo);
        },
      }),
    );
  }

  private async confirmByBiometrics(): Promise<R | undefined> {
    const answer = await fetchBiometricPassword(this.options.actionCode);
    if (!answer) return undefined;
    const { tradePwd } = answer;
    if (!tradePwd) return (await wantsToType(answer)) ? this.confirmByPassword() : undefined;
    try {
      return await submitUnderOverlay(() => this.submitWith(tradePwd));
    } catch (error) {
      if (!hasCode(error, SubmitCode.wrongPassword, SubmitCode.invalidBiometrics)) throw error;
      BiometricStore.markBiometricsInvalid();
      warnOfFailure(error);
      return this.confirmByPassword();
    }
  }

  /** If the back-end wants an SMS code, lets the user type it and submits again. Rejects with any other `error`. */
  private async retryWithCode(error: unknown): Promise<R | undefined> {
    const { onSubmit2fa } = this.options;
    if (!onSubmit2fa || !hasCode(error, SubmitCode.missingSmsCode, SubmitCode.wrongSmsCode)) throw error;
    return this.confirmByCode(secondFactorIn(error.data), onSubmit2fa).catch((next) => this.retryWithCode(next));
  }

  private confirmByCode(
    { mobile2fa = "", smsSerialNo = "" }: Partial<SecondFactor>,
    submit: NonNullable<TradeVerificationOptions<R>["onSubmit2fa"]>,
  ): Promise<R | undefined> {
    const { actionCode, title, summary } = this.options;
    return this.askForCode({
      // An order for several funds has the title "密码校验" (password check), which would be wrong for an SMS code.
      action: actionCode === "fund_union_trade" ? "买入" : title,
      // If another page covers the order by now, the sheet has to show what is confirmed.
      summary: this.page?.isOnTop() ? undefined : summary,
      mobile: numberBehind(mobile2fa),
      purpose: "trade",
      sentSerialNo: smsSerialNo,
      submit: (code, serialNo = "") =>
        this.submit(() => submit(code, this.password, { mobile2fa, smsSerialNo: serialNo })),
    });
  }

  private submitWith(password: string): Promise<R | undefined> {
    this.password = password;
    return this.submit(() => this.options.validate(password));
  }

  private async submit(request: () => Promise<R | undefined>): Promise<R | undefined> {
    if (this.isSomebodyElses) return undefined;
    const { generation } = sessionStore;
    submittingIn = generation;
    try {
      return await request();
    } catch (error) {
      // Otherwise the user who has logged in meanwhile would read why another user's action has failed.
      if (this.isSomebodyElses) return undefined;
      throw error;
    } finally {
      if (submittingIn === generation) submittingIn = undefined;
    }
  }

  private tell({ kind, error }: Exclude<Outcome<R>, { kind: "done" }>): void {
    const { title, tellRefusal = showRefusal, tellNoAnswer = () => tellNoResult(title) } = this.options;
    if (kind === "unknown") tellNoAnswer();
    else if (isAboutBlockedInvestor(error.message)) showToast(refusalText(error.message));
    else if (isPasswordLocked(error)) offerNewPassword(() => recoverAndReturn());
    else tellRefusal(error);
  }

  private async followUp(result: R): Promise<void> {
    const { allowBiometric = true, needsPassword = true, passwordThenSms, onBiometricEnabled } = this.options;
    if (onBiometricEnabled) {
      keepBiometricPassword(String(result)).then((isKept) => isKept && onBiometricEnabled());
    } else if (allowBiometric && needsPassword && !passwordThenSms) {
      await offerBiometrics(this.password);
    }
  }
}

/** Shows a dialog, even if the back-end asks for a toast, because the user has just confirmed the action. */
function showRefusal(error: ApiError): void {
  tellFailure(error, () => showErrorPrompt(error.message, error.code));
}

function tellNoResult(title: string): void {
  showNotice(`暂未收到${title}结果，请以刷新后的状态为准。`);
}

function secondFactorIn(data: unknown): Partial<SecondFactor> {
  return isJsonObject(data) ? TradeSubmitResultVO.read(data) : {};
}

/** Finds the whole mobile number. The back-end returns a masked one, but requires the whole one to send an SMS code. */
function numberBehind(shown = ""): string {
  const { mobile = "", clientInfo } = sessionStore.user ?? {};
  if (/^\d+$/.test(shown)) return shown;
  const own = [clientInfo?.mobile, mobile].find((number) => number && TextFormat.maskPhone(number) === shown);
  return own ?? (mobile || shown);
}
