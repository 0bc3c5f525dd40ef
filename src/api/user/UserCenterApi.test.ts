/*
 * Checks what the user API sends and what it makes of the replies, against a simulated back-end
 * that is given replies by path and records the requests. The tables follow one pattern: set the
 * reply for a path, make the call, then compare the recorded body, the result or the error. Every
 * test starts from a reset world with a session, because the session decides what some calls send;
 * tests that need a guest clear it themselves. The later groups cover replies that are empty,
 * refused or only partly readable.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { success, worldAt } from "../../../tests/world";
import { UserCenterApi } from "./UserCenterApi";

const world = worldAt(location.origin);

// Tests replace replies and clear the session, so both are set up again before each one. The token
// "session" is the value that a later test expects in the `authorization` header.
beforeEach(async () => {
  await world.reset();
  await transferData.init();
  sessionStore.setToken("session");
});

/**
 * Returns the first request recorded for `path`, or undefined if there was none. A call that goes
 * to another path, or sends nothing, therefore fails when the bodies are compared.
 */
async function sent(path: string) {
  const [request] = await world.requests(path);
  return request;
}

/**
 * The expected address leaves out the city's name "市辖区" and joins the rest to "上海市黄浦区". The codes
 * of the province and the city are sent unchanged, in fields of their own.
 */
const branch = { province: "上海市", city: "市辖区", area: "黄浦区", provinceCode: "310000", cityCode: "310100" };
/**
 * Has no `bankSerial` or `capitalMode`. `sendBankCardAuthCode` must send both as null, whereas
 * `sendBankCardIdentity` must leave them out, so its body equals this object.
 */
const card = { bankCardNo: "6200020000000000001", mobile: "13800000001" };
/**
 * Items differ only in their key, which is enough for the settings row to show that the main
 * switch comes last.
 */
const item = (key: string) => ({ key, title: key, subHead: "", value: true });

// Each row holds a title, the call, the path it must use and the whole body it must send. A key
// that a row leaves out must not be sent, while a null must be sent as null: taxes of type "1"
// drop the given place "US", but type "2" sends it, with null for the three unknown fields. Rows
// also fix how input is changed on its way, such as " 11010x ", which is trimmed and put in upper
// case to "11010X".
test.each<[string, () => Promise<unknown>, string, object]>([
  [
    "a code for a new number",
    () => UserCenterApi.sendSmsCode("m", "loginMobileChange"),
    "/user/send",
    { mobile: "m", sendPurpose: "5" },
  ],
  [
    "a code after a sign-in",
    () => UserCenterApi.sendSmsCode("m", "mobileBinding"),
    "/user/send",
    { mobile: "m", sendPurpose: "1" },
  ],
  [
    "a code to register",
    () => UserCenterApi.sendSmsCode("m", "registration"),
    "/user/send",
    { mobile: "m", sendPurpose: "0" },
  ],
  [
    "the code of a new number",
    () => UserCenterApi.verifySmsCode("m", "c", "loginMobileChange"),
    "/user/verify",
    { mobile: "m", authCode: "c", sendPurpose: "login_modify_mobile" },
  ],
  [
    "a registration without an invitation",
    () => UserCenterApi.registerByMobile("m", "c", ""),
    "/register/create",
    { authCode: "c", regName: "m", regType: "mobile" },
  ],
  [
    "a first password",
    () =>
      UserCenterApi.resetLoginPassword({
        mobile: "m",
        passwd: "p",
        applySerialNo: "s",
        invitationCode: "|7",
      }),
    "/user/passwd/reset",
    { applySerialNo: "s", mobile: "m", passwd: "p", invitationCode: "|7" },
  ],
  [
    "a login with an ID number",
    () => UserCenterApi.loginWithFundAccount(" 11010x ", "p", "|"),
    "/user/kingdom/idLogin",
    { loginName: "11010X", passwd: "p", invitationCode: "|" },
  ],
  [
    "an address with a part missing",
    () => UserCenterApi.updateBasicInfo("address", "", { address: branch }),
    "/user/updateBasicInfo",
    { contactAddress: "上海市黄浦区", province: "310000", city: "310100" },
  ],
  [
    "a clean credit record",
    () => UserCenterApi.updateBasicInfo("creditRecord", "否"),
    "/user/updateBasicInfo",
    { creditRecord: "否", badCreditRecord: false },
  ],
  [
    "a bad credit record",
    () => UserCenterApi.updateBasicInfo("creditRecord", "有逾期"),
    "/user/updateBasicInfo",
    { creditRecord: "有逾期", badCreditRecord: true },
  ],
  [
    "taxes paid at home",
    () => UserCenterApi.updateTaxInfo({ taxesType: "1", taxesPlace: "US" }),
    "/user/updateBasicInfo",
    { taxesType: "1" },
  ],
  [
    "taxes paid elsewhere",
    () => UserCenterApi.updateTaxInfo({ taxesType: "2", taxesPlace: "US" }),
    "/user/updateBasicInfo",
    { taxesType: "2", taxesPlace: "US", taxesNo: null, birthCountry: null, taxesInfoId: null },
  ],
  [
    "a beneficiary",
    () => UserCenterApi.updateControllerAndBeneficiary("Beneficiary", { beneficiaryName: "甲", beneficiaryIdNo: "1" }),
    "/user/updateBasicInfo",
    {
      beneficiaryType: "1",
      beneficiaryIdType: null,
      beneficiarySelf: null,
      beneficiaryName: "甲",
      beneficiaryAddr: null,
      beneficiaryDate: null,
      beneficiaryNo: "1",
    },
  ],
  [
    "the code of a first card",
    () => UserCenterApi.sendBankCardAuthCode({ ...card, certificateNo: "11010x", custName: "甲" }),
    "/user/sendBankCardAuthCode",
    {
      ...card,
      certificateNo: "11010X",
      certificateType: "0",
      custName: "甲",
      resetPasswd: null,
      bankSerial: null,
      capitalMode: null,
    },
  ],
  ["the code of a further card", () => UserCenterApi.sendBankCardIdentity(card), "/user/sendBankCardIdentity", card],
  [
    "cards that prove an identity",
    () => UserCenterApi.listIdentityCards({ applySerialNo: "", custName: "甲", certificateNo: "1x", mobile: "m" }),
    "/user/payment/cards",
    { certificateNo: "1X", certificateType: "0", custName: "甲", mobile: "m" },
  ],
  [
    "settings, the main switch last",
    () => UserCenterApi.changeUserConfig([item("a"), item("b")], item("messageOn")),
    "/user/changeUserConfig",
    [item("a"), item("b"), item("messageOn")],
  ],
  [
    "the funds of the ad slot",
    () =>
      UserCenterApi.getProductIndicators([
        { title: "", btnStr: "", fundCode: "000001", fundName: "", changeName: "", changeType: "1y", change: 0 },
      ]),
    "/market/fund/productIndicators",
    { list: [{ periodType: "1y", code: "000001", typeList: ["YIELD"] }] },
  ],
  [
    "an emptied watch list",
    () => UserCenterApi.updateWatchList([], 3),
    "/retail/watchlist/update",
    { category: "_fund", version: 3, watchItems: [] },
  ],
  [
    "a new number without a proof",
    () => UserCenterApi.modifyMobile("m", "c", ""),
    "/user/modifyMobile",
    { authCode: "c", mobile: "m" },
  ],
  [
    "an identity after a code",
    () => UserCenterApi.verifyIdentity("甲", "1", "serial", "accountMobileChange"),
    "/user/verifyIdentity",
    { custName: "甲", certificateNo: "1", applySerialNo: "serial" },
  ],
  [
    "an identity after the trade password",
    () => UserCenterApi.verifyIdentity("甲", "1", "246810", "accountMobileChangeByPassword"),
    "/user/verifyIdentity",
    { custName: "甲", certificateNo: "1", tradePasswd: "246810" },
  ],
])("sends %s", async (_, call, path, body) => {
  // An empty record is enough as the reply, because only the request is compared.
  await world.reply({ path, body: success({}) });
  await call();
  expect((await sent(path))?.body).toEqual(body);
});

test("only a guest's request for estimates contains `openEstimate`", async () => {
  // The path is called twice, first with a session and then as a guest, so the reply has to serve
  // two requests.
  await world.reply({ path: "/market/fund/navEstimate", times: 2, body: success([]) });
  await UserCenterApi.getNavEstimates("000001,000002");
  sessionStore.clear();
  await UserCenterApi.getNavEstimates("000001");
  const queries = (await world.requests("/market/fund/navEstimate")).map(({ query }) => query);
  // Values in a query arrive as text, so the flag is "true" and not a boolean.
  expect(queries).toEqual([{ productCodes: "000001,000002" }, { openEstimate: "true", productCodes: "000001" }]);
});

test("a temporary token is sent with one request only", async () => {
  await world.reply({ path: "/user/bindInfo", times: 2, body: success({}) });
  await UserCenterApi.getBindInfo("m", "temporary");
  await UserCenterApi.getBindInfo("m", "");
  const tokens = (await world.requests("/user/bindInfo")).map(({ headers }) => headers.authorization);
  // The second call passes an empty token and so falls back to the stored one. Finding "temporary"
  // there would mean that the first call had overwritten the session.
  expect(tokens).toEqual(["temporary", "session"]);
});

test("nothing is sent if the fund, the account or the login is missing", async () => {
  // Without a fund or an account the call completes with undefined. An account for which there is
  // no path, such as "qq", is rejected instead, so that the user gets a message.
  expect(await UserCenterApi.getProductIndicators([])).toBeUndefined();
  expect(await UserCenterApi.unbindThirdParty("")).toBeUndefined();
  await expect(UserCenterApi.unbindThirdParty("qq")).rejects.toMatchObject({ message: "暂不支持解绑该账号" });
  // The two calls below need a login, and without one they complete with undefined instead of an
  // error.
  sessionStore.clear();
  expect(await UserCenterApi.getMemberInfo()).toBeUndefined();
  expect(await UserCenterApi.receiveMemberTask()).toBeUndefined();
  expect(await world.requests("")).toEqual([]);
});

describe("odd replies", () => {
  // Replies that must still give a usable result. Null instead of a list becomes an empty list for
  // one card's banks, but the bound cards and the list of all banks become a record without
  // `payments`. The code "A0820" counts as a result here, because its data holds the newer watch
  // list: `conflict` is set, and an item without labels gets an empty list. Plan types 2, "3" and
  // none are read as 2, 3 and 1.
  test.each<[string, () => Promise<unknown>, string, object, unknown]>([
    [
      "no bank for a card",
      () => UserCenterApi.getBankChannelsForCard("1", "0"),
      "/channel/bankChannels",
      success(null),
      [],
    ],
    ["no cards", () => UserCenterApi.getBoundCards(), "/user/payment/binded", success(null), {}],
    ["no banks at all", () => UserCenterApi.getBankChannels(), "/channel/bankChannels", success([]), {}],
    [
      "a newer watch list",
      () => UserCenterApi.updateWatchList([], 3),
      "/retail/watchlist/update",
      { code: "A0820", data: { version: 9, userWatchList: [{ code: "000001" }] } },
      { version: 9, userWatchList: [{ code: "000001", labels: [] }], conflict: true },
    ],
    [
      "plan types as numbers, texts and none",
      async () => (await UserCenterApi.listSystemMessages(1, "3")).map(({ params }) => params?.aipType),
      "/retail/inbox/listSystemMessage",
      success([{ params: { aipType: 2 } }, { params: { aipType: "3" } }, { params: {} }]),
      [2, 3, 1],
    ],
    [
      "returns that are no list",
      () => UserCenterApi.getProductIndicators([{ fundCode: "1" } as never]),
      "/market/fund/productIndicators",
      success({}),
      [],
    ],
  ])("%s", async (_, call, path, body, result) => {
    // The rows give the whole reply, not just its data, so that they can also contain codes of
    // refusals.
    await world.reply({ path, body });
    expect(await call()).toEqual(result);
  });

  // Replies that must reject, even some with a code of success: a password check without data
  // keeps "00000" but gets the message of a failed request. "A0820" is an error here, unlike in
  // the table above, because no newer watch list comes with it. A refusal keeps its data, which
  // the caller may need for the next step, but loses its level.
  test.each<[string, () => Promise<unknown>, string, object, object]>([
    [
      "no biometric password",
      () => UserCenterApi.resetBiometricPassword("246810"),
      "/user/passwd/resetBioPasswd",
      success({}),
      { code: "-10000" },
    ],
    [
      "a refused biometric password",
      () => UserCenterApi.resetBiometricPassword("246810"),
      "/user/passwd/resetBioPasswd",
      { code: "A1357", level: 1, data: { mobile2fa: "138" } },
      { code: "A1357", level: undefined, data: { mobile2fa: "138" } },
    ],
    [
      "a conflict without the newer watch list",
      () => UserCenterApi.updateWatchList([], 3),
      "/retail/watchlist/update",
      { code: "A0820" },
      { code: "A0820" },
    ],
    [
      "a password check without a result",
      () => UserCenterApi.verifyLoginPassword("m", "p"),
      "/user/passwd/verify",
      success(null),
      { code: "00000", message: "请求网络失败，请稍后重试" },
    ],
    [
      "a document that can't be fetched",
      () => UserCenterApi.fetchRemoteJson("a"),
      "/user/jsonConverter",
      success(null),
      { message: "系统异常,请稍后重试" },
    ],
  ])("%s is a failure", async (_, call, path, body, failure) => {
    await world.reply({ path, body });
    // Only the fields that a row names are compared, so a row without a message accepts any
    // message.
    await expect(call()).rejects.toMatchObject(failure);
  });

  test("parts of the configuration in an unknown form are empty, and the others are read", async () => {
    // The first part is a bare list. The second is an object whose `list` can be read, but its
    // item has a text for `notShowVersion` and a number for `routerMap`.
    const data = {
      attention_middle_home_ad_slot_app: [{ title: "a" }],
      attention_middle_home_app: { list: [{ name: "b", notShowVersion: "2.3.0", routerMap: 1 }] },
    };
    await world.reply({ path: "/third/app/globalConfig", body: success(data) });
    const { homeAdSlotItems, homeBlock } = await UserCenterApi.getHomeGlobalConfig();
    expect(homeAdSlotItems).toEqual([]);
    // One unreadable field doesn't cost the item: the name survives, while the other two fields
    // become an empty list and undefined.
    expect(homeBlock?.list[0]).toMatchObject({ name: "b", notShowVersion: [], routerMap: undefined });
  });
});

describe("the last uploaded identity card", () => {
  // The name differs from the draft's, so the result shows which one wins: the draft's must stay.
  // The two pictures end up in `idCardFrontPath` and `idCardBackPath`.
  const recognised = { custName: "服务器", gender: "1", faceImgUrl: "front", backImgUrl: "back" };
  // Lacks only the gender and the pictures, so those are what the reply has to supply.
  const draft = { custName: "本人", certificateNo: "1", expireDate: "2", address: "3", birthday: "4" };

  test("gives a draft its pictures and the texts that it lacks", async () => {
    await world.reply({ path: "/upload/user/latestIdOcr", body: success(recognised) });
    const filled = { ...draft, gender: "1", idCardFrontPath: "front", idCardBackPath: "back" };
    // Passing a copy keeps `draft` intact for the tests below, even if the call fills in the
    // object it is given.
    expect(await UserCenterApi.getLatestIdOcr({ ...draft })).toEqual(filled);
  });

  // The reply is used as a whole or not at all: with an empty back picture or gender, its other
  // values aren't taken either.
  test.each([
    ["a picture", { backImgUrl: "" }],
    ["a text", { gender: "" }],
  ])("changes nothing when %s is missing", async (_, missing) => {
    await world.reply({ path: "/upload/user/latestIdOcr", body: success({ ...recognised, ...missing }) });
    const given = { ...draft };
    expect(await UserCenterApi.getLatestIdOcr(given)).toBeUndefined();
    // The result alone would not reveal a call that fills in some fields before it gives up, so
    // the given object is compared too.
    expect(given).toEqual(draft);
  });
});
