import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { asText, record } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { showNotice } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import type { NewPassword } from "@/ui_kit/security/NewPassword";
import { hasOwnAccount, showOwnAccount } from "../account/ownAccount";
import { BiometricStore, BiometricsState } from "../sheets/biometrics/BiometricStore";
import type { TradePasswordSetArguments } from "./arguments";

/*
 * The requests that set a new trade password. The password is only added to a copy of the caller's data, which is gone
 * after the request.
 */

/** A placeholder. The back-end requires a birthday, but reads the real one from the ID number. */
const ANY_BIRTHDAY = "20000101";

type Completion = (args: TradePasswordSetArguments, password: string, sent: NewPassword) => Promise<void>;

export const openAccount: Completion = async ({ params, onDone }, passwd, sent) => {
  const { beneficiaryAddr } = params;
  const request = {
    ...params,
    passwd,
    birthday: ANY_BIRTHDAY,
    ...(isNotEmptyString(beneficiaryAddr) && { beneficiaryAddress: beneficiaryAddr }),
  };
  const open = async () => sessionStore.setUser(await UserCenterApi.openClient(request));
  showOwnAccount(onDone, await sent.setOnce(passwd, open, hasOwnAccount));
};

const NewCardParams = record({
  applySerialNo: asText.or(""),
  bankCardNo: asText.or(""),
  bankMobile: asText.or(""),
  bankName: asText.or(""),
  bankSerial: asText.or(""),
  capitalMode: asText.or(""),
});

export const linkAccount: Completion = async ({ params, onDone }, tradePasswd, sent) => {
  const link = () => UserCenterApi.addPaymentCard({ ...NewCardParams.read(params), tradePasswd });
  showOwnAccount(onDone, await sent.setOnce(tradePasswd, link, hasOwnAccount));
};

export const replacePassword: Completion = async ({ params, onDone }, passwd, sent) => {
  await sent.replace(passwd, async () => takeOver(await UserCenterApi.resetTradePassword({ ...params, passwd })));
  showToast("交易密码修改成功");
  leave(onDone);
};

/** With `applySerialNo`, the request also links the fund account that the old password belongs to. */
export const changePassword: Completion = async ({ params, onDone }, newPasswd, sent) => {
  const change = async () => takeOver(await UserCenterApi.modifyTradePassword({ ...params, newPasswd }));
  if (params.applySerialNo) {
    const note = await sent.setOnce(newPasswd, change, hasOwnAccount);
    if (note) showNotice(note);
  } else await sent.change(change);
  leave(onDone);
  Analytics.onEvent("SubmitTradePwdClick");
};

function takeOver(user: UserInfoVO): void {
  // Guests can replace a forgotten password too. The reply isn't stored then, because there is no session.
  if (sessionStore.isLoggedIn) sessionStore.setUser(user);
  // The password that the phone has stored for fingerprint or face is invalid now.
  if (BiometricStore.getBiometricsState() === BiometricsState.on) BiometricStore.markBiometricsInvalid();
}

function leave(onDone: TradePasswordSetArguments["onDone"]): void {
  if (onDone) onDone(true);
  else resetToPage("HomePage");
}
