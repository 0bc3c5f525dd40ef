/**
 * After a login, or a change of the user's name or picture ("user_logon"), and after the session has been cleared
 * ("user_logout").
 */
export class LoginStateEvent {
  constructor(readonly name: "user_logon" | "user_logout") {}
}

/** `sold` stands for conversions too. */
export const TradeChange = { planAdded: 0, purchased: 1, sold: 2, planChanged: 4, orderCancelled: 5 } as const;

export class TradeChangedEvent {
  constructor(readonly kind: (typeof TradeChange)[keyof typeof TradeChange]) {}
}

/** The user passed the captcha: who was refused for want of one sends the request again. */
export class CaptchaPassedEvent {}

export class MessageStateEvent {
  constructor(readonly fromPush: boolean) {}
}

/** "initState" tells readers of the cached configuration to read it again; "refresh" asks for a reload. */
export class BaseConfigEvent {
  constructor(readonly action: "initState" | "refresh") {}
}

/** The record of the logged-in user was read again. */
export class UserInfoRefreshedEvent {}

/** A card was bound, or may now pay by remittance: who shows ways to pay asks for them again. */
export class BankCardChangedEvent {}
