/*
 * Handles sign-up, login, logout, login passwords and the binding of mobile numbers. Users are
 * kept in `world.users` under their mobile number, or under their `uid` while they have none, so a
 * change of number has to move the record. A successful login opens a session and returns it with
 * the record from `userInfo`. Setting a password without the old one takes two calls: the first
 * checks the mobile number and returns a proof, and the second presents that proof for the same
 * number.
 */
import { pbkdf2Sync } from "node:crypto";
import { currentTime } from "../../clock";
import { type Call, type Endpoints, Refusal } from "../../endpoint";
import { checkSmsCode, openSession, proofIn, prove, sendSms } from "../../sessions";
import { checkTradePassword, clientByCertificate, clientInfo, clientOf, userOfClient } from "../../trading/clients";
import { type LoginKind, newUser, type User } from "../../world/User";
import type { World } from "../../world/World";
import { membershipOf } from "./membership";
import { unreadMessages } from "./messages";

/**
 * After this many wrong passwords in a row, even the right one is refused until `setPassword`
 * resets the count.
 */
const MOST_WRONG_PASSWORDS = 5;

/** Returns the user record that the app keeps during a session. */
export function userInfo(world: World, user: User, accessToken?: string) {
  const { uid, mobile, nickName, avatar } = user;
  // `membershipOf` first adds points for newly done tasks, so `balance` is up to date, and
  // building this record can change the user.
  const { level, locked, closed, points } = membershipOf(world, user);
  // If a fund account was opened elsewhere with this mobile number, the app offers to link it.
  const client = clientOf(world, user) ?? unlinkedClient(world, mobile);
  // Without a nickname, the middle digits of the number are hidden: 13812345678 is shown as
  // 138****5678. `directSaleClient` depends on the user's own `clientNo`, so an account that is
  // only offered for linking doesn't make it true.
  return {
    accessToken,
    clientInfo: client && clientInfo(client),
    complete: user.password !== "",
    loginName: mobile,
    userName: nickName || mobile.replace(/^(\d{3})\d{4}/, "$1****"),
    nickName,
    firstLogin: false,
    mobile,
    avatar,
    passwdErrorCount: user.wrongPasswords,
    custBelongTo: user.custBelongTo,
    uid,
    balance: points,
    unreadMsgCount: unreadMessages(world, user),
    hasUpdatedInterest: user.hasUpdatedInterest,
    directSaleClient: user.clientNo !== undefined,
    memberInfo: { level, locked, closed },
  };
}

/**
 * Considers just the first client with this mobile number, and returns it only if no user holds it
 * yet.
 */
function unlinkedClient(world: World, mobile: string) {
  const client = Object.values(world.clients).find(({ info }) => info.mobile === mobile);
  return client && !userOfClient(world, client) ? client : undefined;
}

export function registerLogin({ get, post }: Endpoints): void {
  // The reply includes the `uid` because it is the salt in `hashOf`: a login password can't be
  // hashed without it.
  get("/register/check", ({ world, params }) => {
    const user = world.users[params.loginName ?? ""];
    return { register: user !== undefined, uid: user?.uid };
  });

  post("/user/send", ({ world, body, exchange }) => {
    const mobile = mobileIn(body);
    // A number that isn't registered has no user to carry `needsCaptcha`, so it gets its code
    // without a captcha.
    if (world.users[mobile]) checkCaptcha(world.users[mobile], exchange);
    sendSms(mobile, String(body.sendPurpose));
    return { serialNo: String(currentTime()) };
  });

  // The proof returned here is what "/user/bindMobile" and "/user/passwd/reset" ask for through
  // `proofIn`.
  post("/user/verify", ({ world, body }) => {
    checkSmsCode(body.authCode);
    const mobile = mobileIn(body);
    return { applySerialNo: prove(world, { of: "mobile", mobile }), loginName: mobile, complete: false };
  });

  post("/register/create", ({ world, body }) => {
    const mobile = mobileIn(body, "regName");
    checkSmsCode(body.authCode);
    if (world.users[mobile]) throw new Refusal("A0111", "该手机号已注册，可直接登录");
    world.users[mobile] = newUser(nextUid(world), mobile);
    // The new user still needs a password. The proof spares a second SMS code when
    // "/user/passwd/reset" sets it.
    return { applySerialNo: prove(world, { of: "mobile", mobile }), loginName: mobile, complete: false };
  });

  post("/user/login", ({ world, body, exchange }) => {
    const user = registeredUser(world, body.loginName);
    // This runs before the password check, so a request refused for want of a captcha doesn't
    // count as a wrong password.
    checkCaptcha(user, exchange);
    // An SMS code arrives in the `passwd` field too. This way in doesn't look at `wrongPasswords`,
    // so it also works while the password is locked.
    if (body.loginType === "sms") checkSmsCode(body.passwd);
    else checkPassword(user, body.passwd);
    return userInfo(world, user, openSession(world, user));
  });

  post("/user/kingdom/idLogin", ({ world, body }) => {
    const client = clientByCertificate(world, body.loginName);
    if (!client) throw new Refusal("A0201", "证件号码或交易密码错误");
    checkTradePassword(client, body.passwd);
    // The first login with a fund account that no user holds creates a user without a mobile
    // number, tied to the account by `clientNo`.
    const user = userOfClient(world, client) ?? addUser(world, { clientNo: client.clientNo });
    return userInfo(world, user, openSession(world, user));
  });

  post("/user/wechat/loginWithInfo", (call) => loginElsewhere(call, "wechat", call.body.unionId));
  post("/user/huawei/login", (call) => loginElsewhere(call, "huaweiId", call.body.authorizationCode));
  post("/user/appleId/login", (call) => loginElsewhere(call, "appleId", call.body.appleUserId));

  // One-tap login: in place of a code, the app sends the mobile carrier's token for the phone's own number.
  post("/user/umeng/login", ({ world, body }) => {
    const mobile = String(body.umengToken).replace("onetap-", "");
    // The first login with a number registers it. A user with a password gets a session at once;
    // one without gets no access token, only a proof with which to set the password.
    world.users[mobile] ??= newUser(nextUid(world), mobile);
    const user = world.users[mobile];
    if (user.password) return userInfo(world, user, openSession(world, user));
    return { ...userInfo(world, user), applySerialNo: prove(world, { of: "mobile", mobile }) };
  });

  get("/retail/member/info", ({ world, user }) => userInfo(world, user));

  post("/user/logout", ({ world, token }) => {
    delete world.sessions[token];
  });

  // Changes nothing. `bindable` comes from the same `canTakeOver` that
  // "/user/bindRegisteredMobile" enforces, so the app can learn the outcome beforehand.
  post("/user/bindInfo", ({ world, body, user }) => {
    const registered = world.users[mobileIn(body, "loginName")];
    const client = registered && clientOf(world, registered);
    return {
      register: registered !== undefined,
      bindable: registered !== undefined && canTakeOver(registered, user),
      mobile: registered?.mobile,
      bankCardAuthed: client?.bankCardAuthed,
    };
  });

  post("/user/bindMobile", (call) => {
    const { world, body, user } = call;
    const mobile = mobileIn(body);
    if (proofIn(call, "mobile").mobile !== mobile) throw new Refusal("A0250", "验证已失效，请重新验证");
    if (world.users[mobile]) throw new Refusal("A0111", "该手机号已被绑定，可直接登录");
    checkInvitation(world, body);
    // `setPassword` can still refuse the request, so it comes before `moveTo`: after a refusal the
    // user remains under the old key.
    setPassword(user, body.passwd);
    moveTo(world, user, mobile);
    // The new token goes into a reply header, as this endpoint returns no body.
    call.replyHeaders.authorization = openSession(world, user);
  });

  // Merges the current user, who logged in without a registered number, into the user who has this
  // number.
  post("/user/bindRegisteredMobile", (call) => {
    const { world, body, user } = call;
    checkSmsCode(body.authCode);
    const registered = registeredUser(world, mobileIn(body));
    if (!canTakeOver(registered, user)) throw new Refusal("A0112", "该手机号已被绑定，可直接登录");
    // `canTakeOver` has made sure that no login is overwritten here and that at most one of the
    // two has a fund account. Only the logins and `clientNo` pass over; the rest of the deleted
    // user's record is dropped.
    Object.assign(registered.logins, user.logins);
    registered.clientNo ??= user.clientNo;
    delete world.users[keyOf(user)];
    // The session has to be for `registered`, since the current user's record no longer exists.
    call.replyHeaders.authorization = openSession(world, registered);
  });

  // Serves for a forgotten or locked password as well as for the first one, as it asks for a proof
  // of the mobile number instead of the old password.
  post("/user/passwd/reset", (call) => {
    const { world, body } = call;
    const mobile = mobileIn(body);
    if (proofIn(call, "mobile").mobile !== mobile) throw new Refusal("A0250", "验证已失效，请重新验证");
    const user = registeredUser(world, mobile);
    checkInvitation(world, body);
    setPassword(user, body.passwd);
    return { loginName: mobile, complete: true, accessToken: openSession(world, user) };
  });

  // `oldPasswd` is a hash, but `newPasswd` is plain text, because `setPassword` has to check its
  // characters.
  post("/user/passwd/modify", ({ body, user }) => {
    checkPassword(user, body.oldPasswd);
    setPassword(user, body.newPasswd);
    return "success";
  });

  post("/user/passwd/verify", ({ body, user }) => {
    checkPassword(user, body.passwd);
    return "success";
  });
}

/** Rejects the request if this user has to pass a captcha first. */
function checkCaptcha(user: User, { headers }: Call["exchange"]): void {
  if (user.needsCaptcha && !headers["x-captcha"]) throw new Refusal("A0302", "请先完成智能认证");
}

/** Returns the hash that the app sends in place of an existing login password. New passwords are sent as text. */
function hashOf(password: string, uid: number): string {
  // The app must use the same parameters, or no password matches: `uid` as the salt, 1000
  // iterations, SHA-1 and 64 bytes, which makes 128 hex digits.
  return pbkdf2Sync(password, String(uid), 1000, 64, "sha1").toString("hex");
}

function checkPassword(user: User, hash: unknown): void {
  if (user.wrongPasswords >= MOST_WRONG_PASSWORDS) throw new Refusal("A0211", "登录密码已锁定，请重置密码");
  // A user without a password can't pass, whatever hash is sent.
  if (user.password && hash === hashOf(user.password, user.uid)) {
    user.wrongPasswords = 0;
    return;
  }
  user.wrongPasswords++;
  // The first wrong password leaves 4 tries. The fifth leaves 0 and gets the same message as later
  // attempts on the locked password.
  const left = MOST_WRONG_PASSWORDS - user.wrongPasswords;
  if (left === 0) throw new Refusal("A0211", "登录密码已锁定，请重置密码");
  throw new Refusal("A0210", `登录密码错误，您还可以输入${left}次`);
}

/** Rejects an unknown invitation code. The code is the `uid` of the user who has invited the new one. */
function checkInvitation(world: World, { invitationCode }: Call["body"]): void {
  // The code is optional: a missing one becomes "" and passes.
  const code = String(invitationCode ?? "").replace("|", "");
  const isKnown = Object.values(world.users).some(({ uid }) => String(uid) === code);
  if (code && !isKnown) throw new Refusal("A0260", "邀请码无效，请核对后重试");
}

function setPassword(user: User, password: unknown): void {
  const text = String(password);
  // Accepts 8 to 16 characters with at least one letter and one digit: "abcd1234" passes,
  // "12345678" doesn't. A missing password turns into the text "undefined", which has no digit and
  // is refused.
  if (!/^(?=.*[a-zA-Z])(?=.*\d).{8,16}$/.test(text)) {
    throw new Refusal("A0212", "密码应为8-16位，且须有字母和数字");
  }
  user.password = text;
  user.wrongPasswords = 0;
}

/**
 * Shared by the logins through other services. An unknown `id` creates a user on the spot, so a
 * first login can't fail for lack of registration. An empty one is refused, as it identifies
 * nobody.
 */
function loginElsewhere({ world }: Call, kind: LoginKind, id: unknown) {
  const account = String(id ?? "");
  if (!account) throw new Refusal("A0220", "授权信息已失效，请重新授权");
  const known = Object.values(world.users).find((user) => user.logins[kind] === account);
  const user = known ?? addUser(world, { logins: { [kind]: account } });
  return userInfo(world, user, openSession(world, user));
}

/** Adds a user who has no mobile number yet. */
function addUser(world: World, more: Partial<User>): User {
  // With an empty `mobile`, `keyOf` files the user under the `uid`. The fields in `more` override
  // the defaults of `newUser`.
  const user = { ...newUser(nextUid(world), ""), ...more };
  world.users[keyOf(user)] = user;
  return user;
}

function nextUid(world: World): number {
  // One above the highest `uid` in use. There must be at least one user, as `Math.max` of nothing
  // is -Infinity.
  return Math.max(...Object.values(world.users).map(({ uid }) => uid)) + 1;
}

function keyOf({ mobile, uid }: User): string {
  return mobile || String(uid);
}

/**
 * Callers must first check that the new number is free, because an entry under it would be
 * replaced.
 */
export function moveTo(world: World, user: User, mobile: string): void {
  // This must come before `mobile` changes: afterwards `keyOf` would give the new key, and the old
  // entry would stay.
  delete world.users[keyOf(user)];
  user.mobile = mobile;
  world.users[mobile] = user;
}

/** Whether the logins and the fund account of a user without a mobile number can be moved to a registered user. */
function canTakeOver(registered: User, guest: User): boolean {
  // True for a guest without such logins, since `every` holds for an empty list.
  const isFree = Object.keys(guest.logins).every((kind) => !registered.logins[kind as LoginKind]);
  return isFree && !(guest.clientNo && registered.clientNo);
}

function registeredUser(world: World, loginName: unknown): User {
  const user = world.users[String(loginName)];
  if (!user) throw new Refusal("A0201", "手机号码未注册，请先注册");
  return user;
}

export function mobileIn(body: Record<string, unknown>, key = "mobile"): string {
  // Accepts 11 digits that start with 13 to 19. A missing field becomes "undefined" and is refused
  // like a malformed number.
  const mobile = String(body[key]);
  if (!/^1[3-9]\d{9}$/.test(mobile)) throw new Refusal("A0410", "请输入正确的手机号码");
  return mobile;
}
