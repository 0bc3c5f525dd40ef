/** "user_logon" follows a login and a change of the user's name or picture, "user_logout" the end of a session. */
export class LoginStateEvent {
  constructor(readonly name: "user_logon" | "user_logout") {}
}

/** Fired once when the back-end has ended the user's login. */
export class LoginExpiredEvent {
  constructor(readonly message: string) {}
}

/** `sold` stands for conversions too. `closed` means that a fund can't be traded, although the app has offered it. */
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
 * Fired when the user's orders, holdings or plans may have changed, also after an order that was refused or got no
 * reply. Also fired when the back-end says that a fund can't be traded.
 */
export class TradeChangedEvent {
  /**
   * `isChanged` is false if this trade has changed nothing, as after a refusal. Pages then keep their old data while
   * they reload.
   */
  constructor(
    readonly kind: TradeChange,
    readonly isChanged = true,
  ) {}
}

/** Fired when the user has opened a push message (`fromPush`), or may have read messages in the app. */
export class MessageStateEvent {
  constructor(readonly fromPush: boolean) {}
}

/** Fired when the remote configuration cached on the phone may have changed. */
export class BaseConfigEvent {}

/**
 * Fired when the user pulls down the tab 关注 or 我的 to refresh it, or may have chosen other quick entries for 关注.
 * Listeners reload these entries, and the tabs' configuration if it failed to load.
 */
export class TabsRefreshEvent {}

/**
 * Fired when `refreshUserInfo`, `findUserInfo` or `HomePage` has loaded the user's record. `getMemberInfo` alone
 * doesn't fire it.
 */
export class UserInfoRefreshedEvent {}

/**
 * Fired when the user may have got another payment method, such as a new bank card. Unbinding a card doesn't fire it.
 */
export class BankCardChangedEvent {}
