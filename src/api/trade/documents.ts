import { recordReply } from "@/core/net/BaseApi";
import { list, type RecordOf, record, text, truth } from "@/core/record";
import { get } from "./tradeService";

/** An agreement or a risk document. */
export const UnreadFileVO = record({
  textAddress: text,
  textName: text,
  textNo: text,
  textType: text,
  version: text,
  /** Whether the user must read the document before they can go on. Other documents are only listed. */
  userPrompt: truth,
});
export type UnreadFileVO = RecordOf<typeof UnreadFileVO>;

/** What the user has to know and read before trading a fund. */
export const UnreadFileResultVO = record({
  /** Whether the fund is a rolling fund, which is held for fixed periods, one after the other. */
  rollProduct: truth,
  lockupDesc: text,
  unreadFileList: list(UnreadFileVO).leftOut(),
});
export type UnreadFileResultVO = RecordOf<typeof UnreadFileResultVO>;

/** A kind of document: its code and its name. */
export const TradeConfirmRuleVO = record({ index: text, label: text });
export type TradeConfirmRuleVO = RecordOf<typeof TradeConfirmRuleVO>;

export const documentsApi = {
  getUnreadFiles: (code: string) => get("/trade/unreadFiles", recordReply(UnreadFileResultVO), { code }),
};
