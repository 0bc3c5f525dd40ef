import { moment } from "@/core/moment";
import { recordReply } from "@/core/net/BaseApi";
import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { ClientInfoVO } from "@/core/store/UserInfoVO";
import { TradeConfirmRuleVO, UnreadFileResultVO } from "./documents";
import { TradeSubmitResultVO } from "./submission";
import { ask, routed, submit } from "./tradeService";

/** One way in which the money of a sale can reach the user. */
export const FundChannelAccountVO = record({
  displayName: text,
  logo: text,
  paymentDesc: text,
  /** Whether the money goes into the cash account instead of the bank card. */
  cashFundCode: truth,
});
export type FundChannelAccountVO = RecordOf<typeof FundChannelAccountVO>;

/** A savings goal (目标智投). Its holding can't be sold while the goal is running. */
export const SmartAipVO = record({ protocolNo: text, smartAipIsNotStop: truth.or(false) });
export type SmartAipVO = RecordOf<typeof SmartAipVO>;

/** The user's holding of a fund in one trade account. */
export const FundChannelVO = record({
  bankCardNo: text,
  bankName: text,
  bankSerial: text,
  fundChannelAccounts: list(FundChannelAccountVO).leftOut(),
  smartAip: nested(SmartAipVO),
  fundCode: text,
  fundName: text,
  holdAssets: real,
  holdShare: real,
  /** The shares that can be sold or converted now. */
  usableShare: real,
  tradeAccountNo: text,
  logo: text,
});
export type FundChannelVO = RecordOf<typeof FundChannelVO>;

/** The terms of a sale. `minSharePerSell` and `minReservedShare` don't apply if all usable shares are sold. */
export const RedeemTradeApplyVO = record({
  clientInfo: nested(ClientInfoVO).leftOut(),
  code: text,
  fundChannels: list(FundChannelVO).leftOut(),
  name: text,
  /** A warning that the user must confirm before the form for the sale opens. Empty if there is none. */
  redeemConfirmHint: text,
  tradeConfirmRule: text,
  unreadFileResult: nested(UnreadFileResultVO).leftOut(),
  unreadFileTypes: list(TradeConfirmRuleVO).leftOut(),
  minSharePerSell: real.or(0),
  minReservedShare: real.or(0),
  /** Whether the fund is a money-market fund. */
  cashFundCode: truth,
  supportQuickRedeem: truth,
  /** In yuan. The most that the user can get by quick withdrawals (快速取现) in one day. */
  maxT0PerDayAmount: real.or(0),
  /** In milliseconds since the epoch. 0 if the reply lacks the date. */
  bankCardArrivalDate: moment.or(0).to("createTime"),
});
export type RedeemTradeApplyVO = RecordOf<typeof RedeemTradeApplyVO>;

/** The terms of a conversion. Its `fundChannels` are the same holdings as those of `RedeemTradeApplyVO`. */
export const ConvertTradeApplyVO = record({
  clientInfo: nested(ClientInfoVO).leftOut(),
  code: text,
  fundChannels: list(FundChannelVO).leftOut(),
  name: text,
  riskFlag: truth,
  riskWarnFlag: truth,
  riskLevel: integer,
  tradeAccountNo: text,
  tradeConfirmRule: text,
  unreadFileResult: nested(UnreadFileResultVO).leftOut(),
  unreadFileTypes: list(TradeConfirmRuleVO).leftOut(),
  minSharePerSell: real.or(0),
  minReservedShare: real.or(0),
});
export type ConvertTradeApplyVO = RecordOf<typeof ConvertTradeApplyVO>;

export const RedeemConvertApplyVO = record({
  clientInfo: nested(ClientInfoVO).leftOut(),
  convertTradeApplyVO: nested(ConvertTradeApplyVO).leftOut(),
  redeemTradeApplyVO: nested(RedeemTradeApplyVO).leftOut(),
});
export type RedeemConvertApplyVO = RecordOf<typeof RedeemConvertApplyVO>;

/** A fund that a holding can be converted into. */
export const TargetFundVO = record({
  change: real,
  code: text,
  convertible: truth,
  investPlanable: truth,
  labels: list(text),
  name: text,
  nav: real,
  navDate: text,
  purchasable: truth,
  redeemable: truth,
  riskLevel: integer,
  secondaryFundType: integer,
  subscribable: truth,
  updateTime: text,
  updating: truth,
  value: real,
  /** In percent. */
  yearChange: real,
});
export type TargetFundVO = RecordOf<typeof TargetFundVO>;

export const TargetFundsVO = record({
  /** The names of the lists below, such as "stock" for `stockTarget`. */
  targetFundGroups: list(text),
  bondTarget: list(TargetFundVO).leftOut(),
  otherTarget: list(TargetFundVO).leftOut(),
  stockTarget: list(TargetFundVO).leftOut(),
  userHoldingTarget: list(TargetFundVO).leftOut(),
  userWatchListTarget: list(TargetFundVO).leftOut(),
});
export type TargetFundsVO = RecordOf<typeof TargetFundsVO>;

interface ShareOrder {
  code: string;
  applyShare: number;
  /** The holding whose shares are sold or converted. */
  holding: FundChannelVO;
  serialNumber: string;
  tradePasswd: string;
}

export interface RedeemOrder extends ShareOrder {
  /** Whether the money goes into the cash account instead of the bank card. */
  redeemToCashCode: boolean;
  quickRedeem: boolean;
}

export interface ConvertOrder extends ShareOrder {
  targetCode: string;
}

export const redemptionApi = {
  /** Loads the terms for selling and converting a holding. */
  applyRedeemConvert: (code: string, name: string) =>
    ask("/trade/applyRedeemConvert", recordReply(RedeemConvertApplyVO), { code, name }),

  getTargetFunds: (code: string, name: string, tradeAccountNo: string | undefined) =>
    ask("/trade/targetFunds", recordReply(TargetFundsVO), { code, name, tradeAccountNo }),

  redeem: ({ holding, ...order }: RedeemOrder) =>
    submit(
      "/trade/redeem",
      recordReply(TradeSubmitResultVO),
      {
        code: order.code,
        applyShare: order.applyShare,
        bankCardNo: holding.bankCardNo,
        serialNumber: order.serialNumber,
        tradeAccountNo: holding.tradeAccountNo,
        tradePasswd: order.tradePasswd,
        redeemToCashCode: order.redeemToCashCode,
        quickRedeem: order.quickRedeem,
      },
      { routable: true },
    ),

  convert: ({ holding, ...order }: ConvertOrder) =>
    submit(
      "/trade/convert",
      recordReply(TradeSubmitResultVO),
      {
        code: order.code,
        applyShare: order.applyShare,
        targetCode: order.targetCode,
        serialNumber: order.serialNumber,
        tradeAccountNo: holding.tradeAccountNo,
        tradePasswd: order.tradePasswd,
      },
      routed,
    ),
};
