/**
 * After a login, or a change of the user's name or picture ("user_logon"), and after the session has been cleared
 * ("user_logout").
 */
export class LoginStateEvent {
  constructor(readonly name: "user_logon" | "user_logout") {}
}

/** The back-end has ended the login. It comes once for each. */
export class LoginExpiredEvent {
  constructor(readonly message: string) {}
}

/** `sold` stands for conversions too, `closed` for a fund that turned out not to be for sale. */
export const TradeChange = {
  planAdded: 0,
  purchased: 1,
  sold: 2,
  planChanged: 4,
  orderCancelled: 5,
  closed: 6,
} as const;
export type TradeChange = (typeof TradeChange)[keyof typeof TradeChange];

/**
 * The books may have changed: also where a submission was refused, or nobody knows what became of it. So may have what
 * can be traded.
 */
export class TradeChangedEvent {
  /** `isChanged` unless the user has changed nothing himself, as after a refusal: then the app just looks again. */
  constructor(
    readonly kind: TradeChange,
    readonly isChanged = true,
  ) {}
}

export class MessageStateEvent {
  constructor(readonly fromPush: boolean) {}
}

/** The configuration that is kept on the phone may be another one: who shows it reads it again. */
export class BaseConfigEvent {}

/** The user has pulled a tab down, or been where he chooses his entries: what the tabs haven't got yet is asked for. */
export class TabsRefreshEvent {}

/** The record of the logged-in user was read again. */
export class UserInfoRefreshedEvent {}

/** The bank cards and wallets may be others, or pay in other ways: who shows ways to pay asks for them again. */
export class BankCardChangedEvent {}
