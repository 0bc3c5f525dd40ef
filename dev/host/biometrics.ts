/*
 * Keeps a password per user id and hands it out after a passed finger or face check.
 * `askForFinger` puts the question to the phone and runs `pass` on success. The other outcomes go
 * through `refuse`, which sends one event, `biometricsOthers`, whose `type` tells them apart.
 */
import type { Methods, Outcome, Phone } from "./Phone";

/** Passwords behind a fingerprint or face check are stored in `localStorage`, under this prefix and the user's id. */
const VAULT = "simulated-phone-password-";

export const biometricMethods: Methods = {
  goBiometricsSavePwd(phone, [password = "", uid]) {
    askForFinger(phone, "goBiometricsSavePwd", () => {
      localStorage.setItem(VAULT + uid, password);
      phone.emit("biometricsSuccess");
    });
  },

  // The user's id is the request's content here, but the second list entry when saving. Both must
  // be the same text, or the key differs.
  goBiometricsReturnTradePwd(phone, _, uid) {
    const tradePwd = localStorage.getItem(VAULT + uid);
    // Without a stored password the request ends before any question, even if a test has set an
    // outcome.
    if (!tradePwd) return refuse(phone, "clearCache", "生物识别信息已失效,请重新开启");
    askForFinger(phone, "goBiometricsReturnTradePwd", () => phone.emit("biometricsSuccessTradePwd", { tradePwd }));
  },

  openSetting: ({ tell }) => tell("系统设置已打开"),
};

function askForFinger(phone: Phone, methodName: string, pass: () => void): void {
  const refusal = (label: string, type: string, errorMsg: string): Outcome => ({
    label,
    happens: () => refuse(phone, type, errorMsg),
  });
  phone.ask(methodName, {
    title: phone.system === "ios" ? "面容 ID" : "指纹验证",
    outcomes: {
      passed: { label: "识别成功", happens: pass },
      failed: refusal("多次失败，已锁定", "stop", "尝试次数过多,请稍后重试"),
      missing: refusal("手机未录入", "jumpSetting", "未录入生物识别信息"),
      cancelled: refusal("取消", "userCancel", "用户取消"),
    },
  });
}

function refuse({ emit }: Phone, type: string, errorMsg: string): void {
  emit("biometricsOthers", { type, errorMsg });
}
