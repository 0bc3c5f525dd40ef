import { recordReply } from "@/core/net/BaseApi";
import { ReplyCode } from "@/core/net/envelope";
import { integer, list, type RecordOf, record, text } from "@/core/record";
import { get, submit } from "./tradeService";

/** How a fund's dividends are paid, as the number that the back-end expects. */
export const DividendType = { reinvested: 0, cash: 1 } as const;
export type DividendType = (typeof DividendType)[keyof typeof DividendType];

/** Whether a fund's dividends are reinvested or paid out, in one trade account. */
export const DividendItemVO = record({
  /** How dividends are paid once a pending change has taken effect. */
  afterDividendType: integer,
  beforeDividendType: integer,
  code: text,
  name: text,
  status: integer,
  statusContent: text,
  tradeAccount: text,
  payType: text,
});
export type DividendItemVO = RecordOf<typeof DividendItemVO>;

export const DividendInfoVO = record({
  dividends: list(DividendItemVO).leftOut(),
  totalStatusContent: text.to("statusContent"),
  /** 0 if the user can't change now how dividends are paid. */
  totalStatus: integer,
});
export type DividendInfoVO = RecordOf<typeof DividendInfoVO>;

export const dividendsApi = {
  getDividend: (code: string) => get("/trade/dividend", recordReply(DividendInfoVO), { code }),

  modifyDividend: (code: string, dividendType: DividendType, tradePasswd: string) =>
    submit("/trade/modifyDividend", { fromData: () => ReplyCode.success }, { code, dividendType, tradePasswd }),
};
