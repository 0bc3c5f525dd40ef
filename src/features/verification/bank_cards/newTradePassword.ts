import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { asText, record } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage, resetToPage } from "@/ui_kit/navigation/navigation";
import { BiometricStore } from "../sheets/biometrics/BiometricStore";
import type { TradePasswordSetArguments } from "./arguments";

/*
 * What a new trade password completes. It goes into a copy of what the caller has prepared, so that it is gone with
 * the request.
 */

/** The back-end takes the true one from the certificate's number, but wants the field. */
const ANY_BIRTHDAY = "20000101";

export async function openAccount({ params, onDone }: TradePasswordSetArguments, passwd: string): Promise<void> {
  const { beneficiaryAddr } = params;
  const request = {
    ...params,
    passwd,
    birthday: ANY_BIRTHDAY,
    ...(isNotEmptyString(beneficiaryAddr) && { beneficiaryAddress: beneficiaryAddr }),
  };
  sessionStore.setUser(await UserCenterApi.openClient(request).catch(findOpenAccount));
  pushPage("RealNameSuccessPage", { onDone });
  refreshUserInfo();
}

/** An answer may get lost on its way, and then the next try is refused: the account is open all the same. */
async function findOpenAccount(failure: unknown): Promise<UserInfoVO> {
  const user = await refreshUserInfo();
  if (user?.directSaleClient) return user;
  throw failure;
}

const NewCardParams = record({
  applySerialNo: asText.or(""),
  bankCardNo: asText.or(""),
  bankMobile: asText.or(""),
  bankName: asText.or(""),
  bankSerial: asText.or(""),
  capitalMode: asText.or(""),
});

export async function linkAccount({ params, onDone }: TradePasswordSetArguments, tradePasswd: string): Promise<void> {
  await UserCenterApi.addPaymentCard({ ...NewCardParams.read(params), tradePasswd });
  pushPage("RealNameSuccessPage", { onDone });
  refreshUserInfo();
}

export async function replacePassword({ params, onDone }: TradePasswordSetArguments, passwd: string): Promise<void> {
  takeOver(await UserCenterApi.resetTradePassword({ ...params, passwd }));
  showToast("交易密码修改成功");
  leave(onDone);
}

export async function changePassword({ params, onDone }: TradePasswordSetArguments, newPasswd: string): Promise<void> {
  takeOver(await UserCenterApi.modifyTradePassword({ ...params, newPasswd }));
  leave(onDone);
  Analytics.onEvent("SubmitTradePwdClick");
}

function takeOver(user: UserInfoVO): void {
  // Who has forgotten the password may have been logged out for that.
  if (sessionStore.isLoggedIn) sessionStore.setUser(user);
  BiometricStore.markBiometricsInvalid();
}

function leave(onDone: TradePasswordSetArguments["onDone"]): void {
  if (onDone) onDone(true);
  else resetToPage("HomePage");
}
