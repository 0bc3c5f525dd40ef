import { LogType, LogWriter } from "@/core/appLog";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { addNativeEventReceiver } from "@/core/host/nativeEvents";
import { debugPrint } from "@/core/log";
import { sessionStore } from "@/core/store/SessionStore";
import { showToast } from "@/ui_kit/dialog/toast";
import type { TradeAction } from "../verificationOptions";
import { BiometricStore } from "./BiometricStore";

/** What the phone says once the user has shown a finger or a face, or hasn't. */
interface Answer {
  methodname: "biometricsSuccess" | "biometricsSuccessTradePwd" | "biometricsOthers";
  tradePwd?: string;
  /** Why not: "userCancel", "stop" after too many failures, "jumpSetting" where none is known, and others. */
  type?: string;
  errorMsg?: string;
}

interface Question {
  success: "biometricsSuccess" | "biometricsSuccessTradePwd";
  methodName: string;
  requestList?: unknown[];
  content?: string;
}

let endLastQuestion = () => {};

/**
 * The phone answers by an event, when the user is ready. One answer counts. Completes with nothing when another question
 * takes its place, and fails when the phone can't be asked.
 */
function askPhone({ success, methodName, requestList, content }: Question): Promise<Answer | undefined> {
  endLastQuestion();
  return new Promise((resolve, reject) => {
    const stopListening = addNativeEventReceiver({
      // The page that asked may have made room for the next one by now.
      height: () => Number.POSITIVE_INFINITY,
      onNativeMessage({ replyMap }) {
        const answer = replyMap as Answer | null | undefined;
        if (answer?.methodname !== success && answer?.methodname !== "biometricsOthers") return false;
        end(answer);
        return true;
      },
    });
    const end = (answer?: Answer) => {
      stopListening();
      resolve(answer);
    };
    endLastQuestion = end;
    NativeBridgeApi.getMessage(methodName, requestList, content).catch((error) => {
      debugPrint(`Exception error: ${error}`);
      stopListening();
      reject(error);
    });
  });
}

/** The password that the phone gave out, or why it didn't. */
export type VaultAnswer = Pick<Answer, "tradePwd" | "type" | "errorMsg">;

/** Asks for the password that the phone keeps behind a finger or a face. */
export async function fetchBiometricPassword(actionCode: TradeAction): Promise<VaultAnswer | undefined> {
  const question: Question = {
    success: "biometricsSuccessTradePwd",
    methodName: "goBiometricsReturnTradePwd",
    content: String(sessionStore.user?.uid ?? ""),
  };
  LogWriter.write(`goBiometricsReturnTradePwd-${actionCode}`, LogType.tradeVerification);
  const answer = await askPhone(question).catch(() => ({ type: "error", errorMsg: "未知错误,请稍后重试" }));
  logRefusal(actionCode, answer);
  return answer;
}

const FAILED = "开启失败,请稍后重试";
const refusals: Record<string, string> = {
  stop: "生物识别功能暂被锁定,请稍后重试",
  jumpSetting: "生物识别信息未录入,请开启相关功能",
};

/** Has the phone keep a password from now on. The user is told whether it does. */
export async function keepBiometricPassword(password: string): Promise<boolean> {
  const uid = sessionStore.user?.uid;
  if (uid === undefined) {
    showToast(FAILED);
    return false;
  }
  const question: Question = {
    success: "biometricsSuccess",
    methodName: "goBiometricsSavePwd",
    requestList: [password, String(uid)],
  };
  const answer = await askPhone(question).catch(() => ({ methodname: "biometricsOthers", type: "error" }));
  if (!answer) return false;
  logRefusal("processBiometric", answer);
  const isKept = answer.methodname === "biometricsSuccess";
  if (isKept) BiometricStore.markBiometricsEnabled();
  showToast(isKept ? "开启成功" : (refusals[answer.type ?? ""] ?? FAILED));
  return isKept;
}

function logRefusal(exchange: string, { type }: VaultAnswer = {}): void {
  if (type === undefined) return;
  LogWriter.write(`fund_order_detail_biometricsOthers-${exchange}-${type}`, LogType.tradeVerification);
}
