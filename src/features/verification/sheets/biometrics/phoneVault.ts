import { LogType, LogWriter } from "@/core/appLog";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { addNativeEventReceiver } from "@/core/host/nativeEvents";
import { debugPrint } from "@/core/log";
import { sessionStore } from "@/core/store/SessionStore";
import { showToast } from "@/ui_kit/dialog/toast";
import type { TradeAction } from "../verificationOptions";
import { BiometricStore } from "./BiometricStore";

/** The phone's event after it has asked the user for a fingerprint or a face. */
interface Answer {
  methodname: "biometricsSuccess" | "biometricsSuccessTradePwd" | "biometricsOthers";
  tradePwd?: string;
  /** The reason for a failure, such as "stop" after too many tries, or "jumpSetting" without a fingerprint or face. */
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
 * Makes the phone ask for a fingerprint or a face. Completes with the phone's first event, or with `undefined` if
 * another question replaces this one. Rejects if the phone's native code can't be called.
 */
function askPhone({ success, methodName, requestList, content }: Question): Promise<Answer | undefined> {
  endLastQuestion();
  return new Promise((resolve, reject) => {
    const stopListening = addNativeEventReceiver({
      // This receiver gets the event before all pages do, because the page that asked may be closed by now.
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

/** The password stored on the phone, or the reason why the phone doesn't give it out. */
export type VaultAnswer = Pick<Answer, "tradePwd" | "type" | "errorMsg">;

/** Asks for a fingerprint or a face. Completes with the password stored on the phone, or the reason for a failure. */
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

/** Stores a password on the phone, behind a fingerprint or a face, and tells the user whether that has worked. */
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
