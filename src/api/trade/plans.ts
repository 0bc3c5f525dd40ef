import { listReply, recordReply } from "@/core/net/BaseApi";
import { integer, list, type RecordOf, real, record, text, truth } from "@/core/record";
import type { UserPaymentVO } from "./purchase";
import { get, routed, submit } from "./tradeService";

/** How often a plan buys a fund. */
export const InvestCycle = { monthly: 0, weekly: 1, everyTwoWeeks: 2 } as const;

/** A plan's `statusCode`. A plan with any other code is running. */
export const PlanStatus = { ended: "C", paused: "P" } as const;

export const PlanChange = { pause: 0, resume: 1, end: 2 } as const;
export type PlanChange = (typeof PlanChange)[keyof typeof PlanChange];

/** A plan's `tradeType` if it is paid from a bank card. Otherwise it is paid from the cash account. */
export const PAID_BY_CARD = 1;

/** A regular investment plan in a list. */
export const AipPlanVO = record({
  tradeAccountNo: text,
  bankSerial: text,
  capitalMode: text,
  name: text,
  code: text,
  shareType: text,
  protocolNo: text,
  investedTimes: integer,
  totalApplyMoney: real,
  status: text,
  statusCode: text,
  planName: text,
  /** The amount and the cycle as a text. */
  aipContent: text,
  tradeType: integer,
  /** False if the fund is too risky for the user. */
  matched: truth.or(true),
});
export type AipPlanVO = RecordOf<typeof AipPlanVO>;

/** One purchase that a plan has made or tried. */
export const AipDetailRecordVO = record({ aipResult: text, applicationNo: text, applyMoney: real, tradeDate: text });
export type AipDetailRecordVO = RecordOf<typeof AipDetailRecordVO>;

export const AipDetailVO = record({
  aipContent: text,
  /** The latest purchases. */
  aipDetailRecordsVOList: list(AipDetailRecordVO).leftOut(),
  applyMoney: real,
  bankCardNo: text,
  bankSerial: text,
  capitalMode: text,
  code: text,
  investedDays: integer,
  investedTimes: integer,
  investCycle: integer,
  investCycleValue: text,
  name: text,
  nextTradeContent: text,
  nextTradeDate: text,
  planName: text,
  protocolNo: text,
  shareType: text,
  status: text,
  statusCode: text,
  totalApplyMoney: real,
  tradeAccountNo: text,
  tradeType: integer,
  fundRiskLevel: integer,
  payType: text,
});
export type AipDetailVO = RecordOf<typeof AipDetailVO>;

export const FirstDeductionDateVO = record({ firstDeductContent: text, firstDeductDate: text });
export type FirstDeductionDateVO = RecordOf<typeof FirstDeductionDateVO>;

/** The reply to a new plan, and to each change of a plan. */
export const AipChangeResultVO = record({
  applicationNo: text,
  code: text,
  orderDateTime: text,
  protocolNo: text,
  is2fa: truth.from("2fa").to("is2fa"),
  mobile2fa: text,
  smsSerialNo: text,
});
export type AipChangeResultVO = RecordOf<typeof AipChangeResultVO>;

export interface PlanOrder {
  code: string;
  amount: number;
  payment: UserPaymentVO;
  planName: string;
  /** One of `InvestCycle`. */
  investCycle: number;
  /** The day on which the plan buys, in two digits: the day of the month, or the weekday from "01" for Monday. */
  investCycleValue: string;
  firstInvestDate: string | undefined;
  wuzoDeductAmount?: number;
  /** The order's serial number, under the name that the back-end expects. */
  readappno: string;
  tradePasswd: string;
  authCode?: string;
}

export const plansApi = {
  /**
   * Loads the ended plans if `ended` is set, otherwise the running and paused ones. An empty `code` stands for all
   * funds.
   */
  getAipList: (code: string, { ended = false } = {}) =>
    get("/aip/aipList", listReply(AipPlanVO), { code, type: ended ? "1" : "0" }),

  getAipDetail: (code: string, protocolNo: string, tradeType: number | undefined) =>
    get("/aip/aipDetail", recordReply(AipDetailVO), { code, protocolNo, tradeType }),

  getAipDetailRecords: (code: string, protocolNo: string, pageNum: number) =>
    get("/aip/aipDetailRecords", listReply(AipDetailRecordVO), { code, protocolNo, pageNum, pageSize: 20 }),

  getFirstDeductionDate: (code: string, investCycle: number, investCycleValue: string) =>
    get("/aip/firstDeductionDate", recordReply(FirstDeductionDateVO), {
      code,
      investCycle: String(investCycle),
      investCycleValue,
    }),

  addAip: ({ payment, ...plan }: PlanOrder) =>
    submit(
      "/aip/addAip",
      recordReply(AipChangeResultVO),
      {
        amount: plan.amount,
        wuzoDeductAmount: plan.wuzoDeductAmount ?? 0,
        bankCardNo: payment.bankCardNo,
        bankMobileNo: payment.bankMobile,
        buyChannel: payment.buyChannel,
        bankSerial: payment.bankSerial,
        code: plan.code,
        firstInvestDate: plan.firstInvestDate,
        investCycle: plan.investCycle,
        investCycleValue: plan.investCycleValue,
        moneyAccount: payment.moneyAccount,
        planName: plan.planName,
        readappno: plan.readappno,
        riskFlag: true,
        riskMatchFlag: true,
        tradeAccountNo: payment.tradeAccountNo,
        tradePasswd: plan.tradePasswd,
        authCode: plan.authCode ?? "",
      },
      routed,
    ),

  modifyAip: ({ protocolNo, tradeType }: AipDetailVO, { payment, ...plan }: PlanOrder) =>
    submit("/aip/modifyAip", recordReply(AipChangeResultVO), {
      amount: plan.amount,
      wuzoDeductAmount: plan.wuzoDeductAmount ?? 0,
      bankSerial: payment.bankSerial,
      code: plan.code,
      firstInvestDate: plan.firstInvestDate,
      investCycle: plan.investCycle,
      investCycleValue: plan.investCycleValue,
      moneyAccount: payment.moneyAccount,
      planName: plan.planName,
      protocolNo,
      readappno: plan.readappno,
      riskFlag: true,
      riskMatchFlag: true,
      tradeAccountNo: payment.tradeAccountNo,
      tradePasswd: plan.tradePasswd,
      authCode: plan.authCode ?? "",
      tradeType: tradeType ?? PAID_BY_CARD,
    }),

  /** Ends a plan without the trade password. Only users of the lowest risk type may do this. */
  modifyStatus: (plan: AipDetailVO) =>
    submit("/aip/modifyStatus", recordReply(AipChangeResultVO), {
      aipStatus: PlanChange.end,
      bankCardNo: plan.bankCardNo,
      bankSerial: plan.bankSerial,
      nextTradeDate: plan.nextTradeDate,
      protocolNo: plan.protocolNo,
      riskFlag: true,
      tradeAccountNo: plan.tradeAccountNo,
      tradeType: plan.tradeType,
    }),

  modifyAipStatus: (plan: AipDetailVO, aipStatus: PlanChange, tradePasswd: string) =>
    submit("/aip/modifyAipStatus", recordReply(AipChangeResultVO), {
      aipStatus,
      bankCardNo: plan.bankCardNo,
      bankSerial: plan.bankSerial,
      nextTradeDate: plan.nextTradeDate,
      protocolNo: plan.protocolNo,
      riskFlag: true,
      tradeAccountNo: plan.tradeAccountNo,
      tradePasswd,
      tradeType: plan.tradeType,
    }),
};
