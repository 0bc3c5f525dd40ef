import { type ReplyReader, recordReply, successReply, withData } from "@/core/net/BaseApi";
import { record, text, WrongKindError } from "@/core/record";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { post } from "./userCentre";

const BioPasswordVO = record({ bioPasswd: text });

const bioPassword: ReplyReader<string> = {
  fromData: (data) => {
    const { bioPasswd } = BioPasswordVO.read(data);
    if (!isNotEmptyString(bioPasswd)) throw new WrongKindError("text", "bioPasswd");
    return bioPasswd;
  },
};

export const tradePasswordApi = {
  /** `passwords` contains the old and the new password. To link a fund account, it also has an `applySerialNo`. */
  modifyTradePassword: (passwords: Record<string, unknown>) =>
    post("/user/passwd/modifyTradePasswd", recordReply(UserInfoVO), passwords),

  resetTradePassword: (identity: Record<string, unknown>) =>
    post("/user/passwd/resetTradePasswd", recordReply(UserInfoVO), identity),

  verifyTradePassword: (mobile: string, passwd: string) =>
    post("/user/passwd/verifyTradePasswd", withData(successReply), { mobile, passwd }),

  /** Completes with a new password, which the phone keeps for confirming trades by fingerprint or face. */
  resetBiometricPassword: (tradePasswd: string) =>
    post("/user/passwd/resetBioPasswd", bioPassword, { tradePasswd }, { failsWithData: true }),
};
