/*
 * Manages what belongs to a user's own account: linked logins, nickname, mobile number, proof of
 * identity and the closing of the fund account. Handlers finish their checks before they change
 * the user or the client, because a thrown `Refusal` ends the request at that point. Proving an
 * identity and changing the mobile number belong together: the first returns a serial number that
 * the second demands from a user with a fund account.
 */
import { type Endpoints, Refusal } from "../../endpoint";
import { checkSmsCode, proofIn, prove } from "../../sessions";
import { checkTradePassword, clientByCertificate, clientOf, ownClient } from "../../trading/clients";
import { type Trader, traderOf } from "../../trading/trader";
import { currentPlans } from "../../world/Books";
import type { LoginKind, User } from "../../world/User";
import type { World } from "../../world/World";
import { mobileIn, moveTo } from "./login";

/**
 * The keys are also the keys of `user.logins`. The record type makes a new `LoginKind` fail to
 * compile until it has a name here.
 */
const loginKinds: Record<LoginKind, string> = { wechat: "微信", huaweiId: "华为账号", appleId: "Apple ID" };

/**
 * Matched anywhere in a nickname, so "橙舟小助手" is refused as well as "橙舟".
 */
const CLAIMED_NAMES = ["橙舟", "岚石", "客服", "管理员"];

export function registerAccount({ get, post }: Endpoints): void {
  // Huawei is listed only if the app sends the text "true" for `supportHuawei`.
  get("/user/bindedThirdparty", ({ user, params }) =>
    Object.entries(loginKinds)
      .filter(([kind]) => kind !== "huaweiId" || params.supportHuawei === "true")
      .map(([kind, name]) => ({
        loginNameType: kind,
        name,
        binded: user.logins[kind as LoginKind] !== undefined,
      })),
  );

  // Each provider's ID arrives under its own field name. From here on the three kinds are handled
  // alike.
  post("/user/wechat/bind", ({ world, user, body }) => bindLogin(world, user, "wechat", body.unionId));
  post("/user/huawei/bind", ({ world, user, body }) => bindLogin(world, user, "huaweiId", body.authorizationCode));
  post("/user/appleId/bind", ({ world, user, body }) => bindLogin(world, user, "appleId", body.appleUserId));
  post("/user/wechat/unbind", ({ user }) => unbindLogin(user, "wechat"));
  post("/user/huawei/unbind", ({ user }) => unbindLogin(user, "huaweiId"));
  post("/user/appleId/unbind", ({ user }) => unbindLogin(user, "appleId"));

  // Stores nothing. The update below checks again, because another user may take the name in
  // between.
  get("/user/nickname/check", ({ world, user, params }) => {
    checkNickName(world, user, params.nickName ?? "");
    return "success";
  });

  post("/user/socialInfo/update", ({ world, user, body }) => {
    const nickName = String(body.nickName);
    checkNickName(world, user, nickName);
    user.nickName = nickName;
    return "success";
  });

  // A user with a fund account proves their identity first. The mobile number of the fund account changes too.
  post("/user/modifyMobile", (call) => {
    const { world, user, body } = call;
    const mobile = mobileIn(body);
    checkSmsCode(body.authCode);
    const client = clientOf(world, user);
    if (client) proofIn(call, "identity", "identityApplySerialNo");
    // `world.users` is keyed by mobile number, so the user's own present number is refused too.
    if (world.users[mobile]) throw new Refusal("A0111", "该手机号已被其他账户绑定");
    const oldMobile = user.mobile;
    moveTo(world, user, mobile);
    if (client) client.info.mobile = mobile;
    return { oldMobile, mobile };
  });

  post("/user/verifyIdentity", (call) => {
    const { world, user, body } = call;
    const client = ownClient(world, user);
    // Either the trade password or a proof for the mobile number is enough.
    if (body.tradePasswd) checkTradePassword(client, body.tradePasswd);
    else proofIn(call, "mobile");
    // Upper case lets an ID number that ends in "x" match. The number must lead to this same
    // client, so another client's valid number fails, with the same message as a wrong name.
    const isSame = clientByCertificate(world, String(body.certificateNo).toUpperCase()) === client;
    if (!isSame || client.info.custName !== body.custName) {
      throw new Refusal("A1125", "姓名或证件号码有误，请核对后重试");
    }
    return { applySerialNo: prove(world, { of: "identity", clientNo: client.clientNo }) };
  });

  get("/user/client/checkCloseStatus", (call) => checkClosing(traderOf(call)));

  post("/user/client/close", (call) => {
    const { body } = call;
    const trader = traderOf(call);
    const { client } = trader;
    // The app may have asked for the status earlier, but shares or orders can have been added
    // since, so the check runs again.
    checkClosing(trader);
    checkTradePassword(client, body.tradePasswd);
    checkSmsCode(body.authCode);
    // Closing only starts here. From now on `checkClosing` refuses a second request.
    client.status = "closing";
  });
}

function bindLogin(world: World, user: User, kind: LoginKind, id: unknown): void {
  const account = String(id ?? "");
  // A missing ID must stop here, otherwise it would be stored and compared like a real one.
  if (!account) throw new Refusal("A0220", "授权信息已失效，请重新授权");
  // The user's own entry is skipped, so binding the same login again succeeds, and a different ID
  // replaces the old one.
  if (Object.values(world.users).some((other) => other !== user && other.logins[kind] === account)) {
    throw new Refusal("A1275", `当前${loginKinds[kind]}已存在绑定关系，不能重复绑定`);
  }
  user.logins[kind] = account;
}

function unbindLogin(user: User, kind: LoginKind): void {
  delete user.logins[kind];
}

function checkNickName(world: World, user: User, nickName: string): void {
  if (CLAIMED_NAMES.some((name) => nickName.includes(name))) throw new Refusal("A0420", "昵称含有敏感词，请重新输入");
  // Users may save their present nickname unchanged.
  const isTaken = Object.values(world.users).some((other) => other !== user && other.nickName === nickName);
  if (isTaken) throw new Refusal("A0421", "该昵称已被使用，请换一个");
}

/** Rejects the request with the first reason why the account can't be closed. */
function checkClosing({ client, books, ledger }: Trader): void {
  if (client.status === "closed") throw new Refusal("A1130", "您的基金账户已销户");
  if (client.status === "closing") throw new Refusal("A1130", "您的销户申请正在处理中");
  // The order decides which message appears: a user with shares left and two cards is told only
  // about the shares. One card may remain, because the last one can't be unbound.
  const reasons: [boolean, string][] = [
    [ledger.heldCodes().size > 0, "您的账户仍有基金份额，请赎回后再申请销户"],
    [ledger.waiting.length > 0, "您有待确认的交易申请，请确认后再申请销户"],
    [currentPlans(books).length > 0, "您有未终止的定投计划"],
    [client.cards.length > 1, "您绑定了两张及以上银行卡，请解绑后再申请销户"],
  ];
  const reason = reasons.find(([applies]) => applies)?.[1];
  if (reason) throw new Refusal("A1131", reason);
}
