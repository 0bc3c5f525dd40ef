import { type Endpoint, recordReply, successReply, withData } from "@/core/net/BaseApi";
import { record, text, WrongKindError } from "@/core/record";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { userCentre } from "./userCentre";

const BioPasswordVO = record({ bioPasswd: text });

const bioPassword: Endpoint<string> = {
  method: "POST",
  path: "/user/passwd/resetBioPasswd",
  reply: {
    fromData: (data) => {
      const { bioPasswd } = BioPasswordVO.read(data);
      if (!isNotEmptyString(bioPasswd)) throw new WrongKindError("text", "bioPasswd");
      return bioPasswd;
    },
  },
  failsWithData: true,
};

export const tradePasswordApi = {
  /** Sent as given: the old password and the new one, or what the identity check asked for. */
  modifyTradePassword: (passwords: Record<string, unknown>) =>
    userCentre.call(
      { method: "POST", path: "/user/passwd/modifyTradePasswd", reply: recordReply(UserInfoVO) },
      passwords,
    ),

  resetTradePassword: (identity: Record<string, unknown>) =>
    userCentre.call(
      { method: "POST", path: "/user/passwd/resetTradePasswd", reply: recordReply(UserInfoVO) },
      identity,
    ),

  verifyTradePassword: (mobile: string, passwd: string) =>
    userCentre.call(
      { method: "POST", path: "/user/passwd/verifyTradePasswd", reply: withData(successReply) },
      { mobile, passwd },
    ),

  /** Completes with the password that the host keeps for confirming trades by fingerprint or face. */
  resetBiometricPassword: (tradePasswd: string) => userCentre.call(bioPassword, { tradePasswd }),
};
