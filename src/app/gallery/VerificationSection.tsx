import { useEffect } from "react";
import { ScrollView } from "react-native";
import { newSerialNumber } from "@/api/trade/serialNumber";
import { TradeApi } from "@/api/trade/TradeApi";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { saveTouchIdState } from "@/core/store/preferences";
import { AccountGate, showTradeVerification } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { Samples } from "./Samples";

const FUND = "000003";

/** Sends a real order to the simulated back-end, so the logged-in user holds more of the fund afterwards. */
async function buy(amount: number): Promise<void> {
  const { name = "", userPayments } = await withLoading(() => TradeApi.applyPurchase(FUND));
  const payment = userPayments.find(({ buyChannel }) => buyChannel === 0);
  if (!payment) return showToast("没有可用的银行卡");
  const order = { code: FUND, name, amount, payment, oneClickBuy: false, useWuzoDiscount: false };
  const submit = (tradePasswd: string, authCode?: string) =>
    TradeApi.purchase({ ...order, tradePasswd, authCode, serialNumber: newSerialNumber() });
  const outcome = await showTradeVerification({
    actionCode: "_tradeFund",
    title: "买入",
    summary: {
      基金名称: name,
      买入金额: `${amount}元`,
      支付方式: `${payment.bankName}(${payment.bankCardNo?.slice(-4)})`,
    },
    validate: (password) => submit(password),
    onSubmit2fa: (code, password) => submit(password, code),
  });
  showToast(outcome?.kind === "done" ? `订单${outcome.result.orderNo}` : "未买入");
}

async function closeAccount(): Promise<void> {
  const outcome = await showTradeVerification({
    actionCode: "cancellation",
    title: "账户注销验证",
    allowBiometric: false,
    passwordThenSms: true,
    validate(codeAndPassword) {
      const [code = "", password = ""] = codeAndPassword.split("|");
      return UserCenterApi.closeAccount(password, code);
    },
  });
  showToast(outcome?.kind === "done" ? "已提交" : "未提交");
}

function enableBiometrics(): Promise<unknown> {
  return showTradeVerification({
    actionCode: "openBio",
    title: "验证",
    allowBiometric: false,
    validate: (password) => UserCenterApi.resetBiometricPassword(password),
    onBiometricEnabled: () => showToast("已开启"),
  });
}

const check = (fundRiskLevel?: number, productType?: string) => async () => {
  const { mayTrade } = await AccountGate.checkBeforeTrade({ fundRiskLevel, productType });
  if (mayTrade) showToast("可以交易");
};

const told = () => {};

const samples: [string, () => void][] = [
  ["买入100元", () => buy(100).catch(told)],
  ["买入50,000元", () => buy(50_000).catch(told)],
  ["注销账户", () => closeAccount().catch(told)],
  ["开启指纹", () => enableBiometrics().catch(told)],
  ["检查账户", check()],
  ["检查低风险", check(0)],
  ["检查高风险", check(4)],
  ["检查养老金产品", check(undefined, "PTZD")],
];

/** Buttons to try the checks before a trade and the trade's confirmation, with the simulated back-end. */
export function VerificationSection() {
  useEffect(() => {
    // Normally, the tabs load the user's record and store whether the phone has a fingerprint sensor.
    UserCenterApi.getMemberInfo().catch(showFailure);
    saveTouchIdState("1");
  }, []);
  return (
    <ScrollView contentContainerStyle={{ padding: 20, gap: 12 }}>
      <Samples samples={samples} />
    </ScrollView>
  );
}
