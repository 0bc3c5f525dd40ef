/*
 * Describes the user's record and its nested parts once as values, from which `RecordOf` derives
 * the static types, so a changed field changes both. `UserInfoVO.read` builds the object that
 * `SessionStore.setUser` takes, and its `uid` then decides whose session it is.
 */
import { integer, nested, type RecordOf, real, record, text, truth } from "../record";

/**
 * This and the other nested records must stand above `UserInfoVO`, which passes them to `nested`
 * while the module loads. A `const` used before its declaration would throw.
 */
export const ClientInfoVO = record({
  tano: text,
  clientNo: text,
  mobile: text,
  riskAbility: text,
  riskExpired: truth,
  riskExpiredDate: text,
  minRisk: truth,
  oriCustFlag: text,
  ocrStatus: text,
  identifyFlag: text,
  certificateExpired: truth,
  certificateNoHint: text,
  taAccountId: text,
  custName: text,
  bankCardAuthed: truth,
  accreditedApprovalStatus: text,
  accreditedInvestor: truth,
  clientStatus: text,
});
/**
 * Type and value can share a name, so one import serves for both.
 */
export type ClientInfoVO = RecordOf<typeof ClientInfoVO>;

export const MemberStateVO = record({ level: integer, locked: truth, closed: truth });
export type MemberStateVO = RecordOf<typeof MemberStateVO>;

export const PreOrderVO = record({ preOrderNo: text, productCode: text, productName: text, amount: real });
export type PreOrderVO = RecordOf<typeof PreOrderVO>;

/** The logged-in user's record, as the back-end returns it for a login and for `getMemberInfo`. */
export const UserInfoVO = record({
  accessToken: text,
  applySerialNo: text,
  clientInfo: nested(ClientInfoVO).leftOut(),
  complete: truth,
  loginName: text,
  userName: text,
  nickName: text,
  firstLogin: truth,
  lockedUntil: text,
  mobile: text,
  avatar: text,
  passwdErrorCount: integer,
  custBelongTo: text,
  uid: integer,
  balance: real,
  unreadMsgCount: integer.or(0),
  hasUpdatedInterest: truth.or(false),
  directSaleClient: truth,
  preOrder: nested(PreOrderVO).leftOut(),
  memberInfo: nested(MemberStateVO).leftOut(),
});
export type UserInfoVO = RecordOf<typeof UserInfoVO>;
