/*
 * Drives the app's own API classes against a simulated world, through whole user journeys:
 * changing a password, opening or linking a fund account, confirming an identity card and binding
 * a WeChat login. All tests share one world, which is reset before each of them. They also share
 * the session store, whose token decides for which user the following calls act, so a test has to
 * log in or store a token before it calls anything that needs a user.
 */
import { beforeEach, expect, test } from "vitest";
import { type IdCardSide, UploadApi } from "../../../../src/api/upload/UploadApi";
import { UserCenterApi } from "../../../../src/api/user/UserCenterApi";
import { sessionStore } from "../../../../src/core/store/SessionStore";
import { hashPassword } from "../../../../src/ui_kit/security/hashPassword";
import { worldAt } from "../../../../tests/world";

const world = worldAt(location.origin);
/**
 * The SMS code that the tests enter wherever one is asked for.
 */
const CODE = "123456";

beforeEach(() => world.reset());

/**
 * The password is hashed together with the user's `uid`, so `checkRegistered` has to come first.
 * Without a password the login uses an SMS code. Storing the token makes later calls act for this
 * user.
 */
async function login(mobile: string, password?: string) {
  const { uid } = await UserCenterApi.checkRegistered(mobile);
  const user = password
    ? await UserCenterApi.login(mobile, await hashPassword(password, String(uid)), "passwd")
    : await UserCenterApi.login(mobile, CODE, "sms");
  sessionStore.setToken(user.accessToken ?? "");
  return user;
}

test("after a change only the new login password works, and too many wrong ones lock it", async () => {
  const { uid } = await login("13800000001", "orange2024");
  // The new password is passed as typed, the old one as the same hash that `login` sends.
  await UserCenterApi.modifyLoginPassword("newpass2025", await hashPassword("orange2024", String(uid)));
  await login("13800000001", "newpass2025");
  // Runs for attempts 1 to 4, which are plain failures. The fifth wrong password below gets the
  // code for a locked login.
  for (let attempt = 1; attempt < 5; attempt++) {
    await expect(login("13800000001", "orange2024")).rejects.toMatchObject({ code: "A0210" });
  }
  await expect(login("13800000001", "orange2024")).rejects.toMatchObject({ code: "A0211" });
  // Even the right password is refused now, which shows that the lock holds for the user and not
  // just for wrong input.
  await expect(login("13800000001", "newpass2025")).rejects.toMatchObject({ code: "A0211" });
});

test("a new user registers, opens an account with a card and takes the risk test", async () => {
  const mobile = "13900000001";
  // Each step hands its result to the next: the serial number permits setting a password, and that
  // reply brings the token for the session.
  const { applySerialNo } = await UserCenterApi.registerByMobile(mobile, CODE);
  const { accessToken } = await UserCenterApi.resetLoginPassword({
    mobile,
    passwd: "orange2024",
    applySerialNo,
  });
  sessionStore.setToken(accessToken ?? "");

  const person = { custName: "叶新桐", certificateNo: "900101199908240449" };
  const bankCardNo = "6200020000000000999";
  const { bankSerialNo = "" } = await UserCenterApi.sendBankCardAuthCode({ bankCardNo, mobile, ...person });
  // The proof is spread into the application below, which ties the new account to the verified
  // card.
  const proof = await UserCenterApi.verifyBankCardAuthCode(bankSerialNo, CODE, mobile);
  const application = { ...person, ...proof, bankCardNo, bankMobile: mobile, expireDate: "20360630", passwd: "246810" };
  const opened = await UserCenterApi.openClient(application);
  expect(opened).toMatchObject({ directSaleClient: true, clientInfo: { custName: "叶新桐" } });
  // A new client has no risk level until the test is taken.
  expect(opened.clientInfo?.riskAbility).toBeUndefined();
  expect((await UserCenterApi.getBoundCards()).payments).toMatchObject([{ bankName: "江海银行" }]);

  // Fifteen answers joined as "4|4|…|4".
  const score = Array(15).fill("4").join("|");
  expect((await UserCenterApi.submitRiskPaper("", score, true)).riskAbility).toBe("04");
  // With `true` as the last argument the level "04" was only calculated. It appears in the member
  // info after the second call, which passes `false`.
  expect((await UserCenterApi.getMemberInfo())?.clientInfo?.riskAbility).toBeUndefined();
  await UserCenterApi.submitRiskPaper("", score, false);
  expect((await UserCenterApi.getMemberInfo())?.clientInfo?.riskAbility).toBe("04");
});

test("a fund account that was opened elsewhere is linked by its trade password, and gets a new one", async () => {
  // The client is already known by name, but isn't yet linked for direct sale.
  expect(await login("13800000004")).toMatchObject({ directSaleClient: false, clientInfo: { custName: "沈归舟" } });
  await expect(UserCenterApi.bindFundAccount("900101198501230092", "000000")).rejects.toMatchObject({ code: "A1103" });
  const { applySerialNo } = await UserCenterApi.bindFundAccount("900101198501230092", "246810");
  // The serial number from linking permits the change of password, and the reply to that change is
  // the first to show a direct sale client.
  const passwords = { applySerialNo, oldPasswd: "246810", newPasswd: "975310" };
  expect(await UserCenterApi.modifyTradePassword(passwords)).toMatchObject({ directSaleClient: true });
  expect(await UserCenterApi.verifyTradePassword("13800000004", "975310")).toBe("success");
});

test("pictures of an identity card are stored when they are recognised, and count once the user confirms them", async () => {
  expect(await login("13800000006")).toMatchObject({ clientInfo: { ocrStatus: "0" } });
  // Reads the status back from the member info, so the test sees what the server has stored.
  const confirm = async () => {
    await UserCenterApi.updateIdCardInfo({ idCardFrontPath: "", idCardBackPath: "" });
    return (await UserCenterApi.getMemberInfo())?.clientInfo?.ocrStatus;
  };
  const recognise = (side: IdCardSide) =>
    UploadApi.recognizeIdCard(side, undefined, "data:image/png;base64,iVBORw0KGgo=", "card.png");
  await recognise("1");
  // One side isn't enough. The status changes only when both "1" and "2" have been recognised
  // before the user confirms.
  expect(await confirm()).toBe("0");
  await recognise("2");
  expect(await confirm()).toBe("1");
});

test("a user with a new WeChat login binds a mobile number and stays logged in", async () => {
  const profile = { accessToken: "t", openId: "o", unionId: "union-new" };
  const guest = await UserCenterApi.loginWithWeChat(profile);
  // A guest has a token but no mobile number yet.
  expect(guest.mobile).toBe("");
  const { applySerialNo } = await UserCenterApi.verifySmsCode("13900000002", CODE, "mobileBinding");
  const account = { applySerialNo, mobile: "13900000002", passwd: "orange2024", clientNo: "" };
  // The guest's token is passed explicitly, because the test never puts it in the session store.
  await UserCenterApi.bindMobile(account, guest.accessToken ?? "");
  expect((await UserCenterApi.getMemberInfo())?.mobile).toBe("13900000002");
  // The same WeChat profile now leads to the user with the mobile number, not to a new guest.
  expect((await UserCenterApi.loginWithWeChat(profile)).mobile).toBe("13900000002");
});
