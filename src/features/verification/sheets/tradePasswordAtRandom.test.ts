import type { ReactElement } from "react";
import { beforeEach, expect, vi } from "vitest";
import { ApiError, type PassableCaptcha, ReplyCode } from "@/core/net/envelope";
import { saveTouchIdState, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { toast } from "@/ui_kit/dialog/toast";
import { DOUBLE_TAP } from "@/ui_kit/navigation/doubleTap";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { phone } from "../../../../tests/phone";
import { settled, testAtRandom } from "../../../../tests/random";
import { dialogText, toastText } from "../../../../tests/screen";
import { BiometricStore } from "./biometrics/BiometricStore";
import type { CodeEntry } from "./CodeEntry";
import { SubmitCode } from "./replies";
import { showTradeVerification } from "./showTradeVerification";
import "./TradeVerification";

/** What a user wants with one tap on 买入, or with a double tap. */
interface Purchase {
  uid: number;
  timesMade: number;
  timesEnded: number;
}

/** The trade password of the user 1 is 111111, and that of the user 2 is 222222. */
const passwordOf = (uid: number | string) => String(uid).repeat(6);
const SMS_CODE = "333333";

beforeEach(async () => {
  await transferData.init();
  saveTouchIdState("1");
  vi.useFakeTimers();
  phone().answer("goBiometricsReturnTradePwd", {});
  pageStack.reset("PurchasePage", undefined);
});

testAtRandom(
  "a tap on 买入 makes one confirmed purchase at most, and a failure ends with a message",
  300,
  async (random, steps) => {
    /** Functions that send the replies to the requests that are under way. */
    const replies: (() => void)[] = [];
    let purchases: Purchase[] = [];
    let endCaptcha: ((isPassed: boolean) => void) | undefined;
    /** The password or SMS code with which the user has confirmed in this step. */
    let confirmed = "";
    let hasGivenUp = false;
    let brokenRule = "";

    const told = () => toastText() + dialogText();
    function must(isKept: boolean, rule: string): void {
      if (!isKept) brokenRule ||= rule;
    }

    function logIn(): void {
      const uid = random.pick([1, 2]);
      if (uid !== sessionStore.uid) purchases = [];
      sessionStore.clear();
      sessionStore.setToken("token");
      sessionStore.setUser(UserInfoVO.read({ uid }));
      if (random.chance(0.3)) BiometricStore.markBiometricsEnabled();
      else BiometricStore.clearBiometricsState();
      BiometricStore.setPromoted(random.chance(0.5));
    }

    function buy(): void {
      const purchase = { uid: sessionStore.uid, timesMade: 0, timesEnded: 0 };
      purchases.push(purchase);
      // Otherwise this tap could count as the second one of an earlier double tap.
      vi.advanceTimersByTime(DOUBLE_TAP);
      confirm(purchase);
      if (random.chance(0.3)) confirm(purchase);
    }

    async function confirm(purchase: Purchase): Promise<void> {
      const outcome = await showTradeVerification({
        actionCode: "_tradeFund",
        title: "买入",
        validate: (password) => send(purchase, password),
        onSubmit2fa: (smsCode, password) => send(purchase, password, smsCode),
      });
      purchase.timesEnded++;
      must(outcome?.kind === "done" || told() !== "" || hasGivenUp, "a purchase that fails ends with a message");
    }

    function send(purchase: Purchase, password: string, smsCode?: string): Promise<string> {
      must((smsCode ?? password) === confirmed, "a purchase is sent when the user confirms it");
      must(!smsCode || password === passwordOf(purchase.uid), "an SMS code is sent with the right password");
      must(purchase.uid === sessionStore.uid, "nobody sends another user's purchase");
      return new Promise((accept, reject) => {
        replies.push(() => {
          const code = carryOut(purchase, password, smsCode);
          const captcha = code === ReplyCode.captchaNeeded ? openCaptcha() : undefined;
          if (code === ReplyCode.success) accept("done");
          else reject(new ApiError({ code, message: code, captcha }));
        });
      });
    }

    /** Does what the back-end does, and returns the code of its reply. */
    function carryOut(purchase: Purchase, password: string, smsCode: string | undefined): string {
      if (random.chance(0.1)) return ReplyCode.captchaNeeded;
      if (password !== passwordOf(purchase.uid)) return SubmitCode.wrongPassword;
      if (smsCode && smsCode !== SMS_CODE) return SubmitCode.wrongSmsCode;
      if (!smsCode && random.chance(0.5)) return SubmitCode.missingSmsCode;
      must(++purchase.timesMade === 1, "a tap makes one purchase");
      return random.chance(0.8) ? ReplyCode.success : ReplyCode.noReply;
    }

    function openCaptcha(): PassableCaptcha {
      const isPassed = new Promise<boolean>((end) => {
        endCaptcha = end;
      });
      return { isPassed };
    }

    function reply(): void {
      replies.shift()?.();
    }

    /** Types on a computer's keyboard, whose digits reach all sheets on the screen. */
    function type(): void {
      const digits = random.pick(["1", "2", "3"]).repeat(random.pick([1, 5, 6]));
      for (const digit of digits) {
        for (const { builder, isClosing } of dialogLayer.visible) {
          const { entry } = (builder.children[0] as ReactElement<{ entry?: CodeEntry<string> }>).props;
          if (!entry) continue;
          const { code } = entry;
          if (!isClosing) confirmed = code + digit;
          entry.press(digit);
          must(!isClosing || entry.code === code, "a sheet takes no digit while it closes");
        }
      }
    }

    function touchSensor(): void {
      const tradePwd = passwordOf(phone().requests.pop()?.contentStr ?? "");
      if (random.chance(0.7)) {
        confirmed = tradePwd;
        phone().emit("biometricsSuccessTradePwd", { tradePwd });
      } else phone().emit("biometricsOthers", { type: "userCancel" });
    }

    function answerCaptcha(): void {
      hasGivenUp = random.chance(0.3);
      endCaptcha?.(!hasGivenUp);
      endCaptcha = undefined;
    }

    function goBack(): void {
      hasGivenUp = dialogLayer.takesBack();
    }

    function wait(): void {
      vi.advanceTimersByTime(1_000);
      for (const { key } of dialogLayer.dialogs) dialogLayer.removed(key);
    }

    /** Returns what can happen next. The last act brings a purchase that is under way closer to its end. */
    function possibleActs() {
      const always = [type, type, wait, logIn];
      if (endCaptcha) return [...always, answerCaptcha];
      if (phone().requests.length > 0) return [...always, touchSensor];
      const next = dialogLayer.front ? goBack : buy;
      return replies.length > 0 ? [...always, next, reply, reply] : [...always, next];
    }

    async function play(act: () => void): Promise<void> {
      [confirmed, hasGivenUp] = ["", false];
      toast.hide();
      act();
      await settled();
      steps.push(`${act.name} ${confirmed} ${told()}`);
      must(purchases.length > 0 || (!dialogLayer.front && !told()), "nobody sees another user's purchase");
      if (brokenRule) throw new Error(brokenRule);
    }

    await play(logIn);
    for (let i = 0; i < 50; i++) await play(random.pick(possibleActs()));
    for (let i = 0; i < 10; i++) {
      const act = possibleActs().at(-1) ?? wait;
      if (act !== buy) await play(act);
      await play(wait);
    }
    for (const { timesEnded } of purchases) expect(timesEnded, "how often a tap has ended").toBe(1);
  },
);
