import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent, TradeChange, TradeChangedEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { oneAtATime } from "@/core/oneAtATime";
import { onReturn } from "@/core/onReturn";
import { sessionStore } from "@/core/store/SessionStore";
import { currentTime } from "@/core/time";
import { BiometricStore, BiometricsState } from "@/features/verification";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";
import { saysClosed, tellApplyFailure } from "./applyFailure";
import { isPriceDayUnchanged, wantsNewDay } from "./priceDay";

interface TradeTermsOptions<T> {
  life: Lifetime;
  page: PageHandle;
  load: () => Promise<T>;
  /** Terms that were loaded before the page opened. The form uses them until they are reloaded. */
  known?: T;
  /** Returns the form's text that says when an order gets its price and is confirmed. It changes at 15:00. */
  rule?: () => string | undefined;
  /** Shows a failure. By default in a dialog. */
  tell?: (error: unknown) => void;
}

/**
 * The values of an order that the user sees, by name. If one of them changes, the user has to confirm the order again.
 * `undefined` stands for an unknown value.
 */
export type Seen = Record<string, unknown>;

/** A form with an order that the user can confirm. */
export interface OrderPage {
  /** What the user sees on the form. `undefined` if the order can't be submitted. */
  readonly seen: Seen | undefined;
  /**
   * Values that may still change between the tap on 确定 and the password keypad, such as the number of shares after a
   * tap on 全部. If they change once the keypad shows them, the user has to confirm the order again. With a fingerprint
   * or face there is no keypad, so the user has to confirm again whenever these values change after the tap on 确定.
   */
  readonly seenInKeypad?: Seen;
}

/** An order as the user last saw it: on the form when they tapped 确定, later above the password keypad. */
interface SeenOrder {
  order: OrderPage;
  seen?: Seen;
  rule?: string;
}

/**
 * The terms of an open form: limits, payment methods, holdings and documents, all from one reply. They are reloaded
 * when something may have changed them, and for each order, so that nobody submits an order that they haven't seen:
 *
 * 1. The user taps 确定. `checkOrder` remembers what they see on the form (`seen`), and reloads the terms.
 * 2. `isAsSeen` compares the order with what the user saw. If it has changed, they have to look at it and tap 确定 again.
 *    If only the text on the price day has changed (`rule`), the user is asked whether to go on.
 * 3. The password keypad opens and shows the order, which is remembered again, now with the values in `seenInKeypad`.
 * 4. The user types the password. `checkAgain` compares the order in the same way, and the order is sent.
 */
export class TradeTerms<T> {
  private readonly loader: Loader<T>;
  private readonly unlessBusy = oneAtATime();
  private cancelRenewal = () => {};
  private seenOrder: SeenOrder | undefined;

  constructor(private readonly options: TradeTermsOptions<T>) {
    const { life, load, known } = options;
    this.loader = new Loader({ life, load, known, onFailed: (error) => this.tell(error) });
  }

  start(): void {
    const { life, page } = this.options;
    // This event is also fired after a refused order, because the refusal may mean that the shown terms are outdated.
    life.on(TradeChangedEvent, () => this.value && this.renewSoon());
    life.on(BankCardChangedEvent, () => this.renewSoon());
    life.add(page.onUncovered(() => this.renewSoon()));
    onReturn(life, (wasLongAway) => wasLongAway && this.renewSoon());
  }

  get value(): T | undefined {
    return this.loader.value;
  }

  get hasFailed(): boolean {
    return this.loader.status === "failed";
  }

  /** Loads the terms. The user is told if this fails. */
  load(): Promise<void> {
    return this.loader.load();
  }

  /**
   * Called when the user taps 确定. Completes with whether the password keypad may open, and tells the user if the order
   * has changed. `checkRest` checks what else the order needs, such as the fee and the user's risk type.
   */
  async checkOrder(order: OrderPage, checkRest?: () => Promise<boolean>): Promise<boolean> {
    const canGoOn = await this.unlessBusy(async () => {
      this.remember(order, usesBiometrics() ? seenWithKeypad(order) : order.seen);
      return order.seen !== undefined && (await this.renewForOrder(withLoading)) && this.isAsSeen(checkRest);
    }).catch((error) => this.tell(error));
    return canGoOn === true;
  }

  /**
   * Called right before the order is sent. Completes with whether the order is still as the password keypad shows it.
   * The keypad may have been open past 15:00, or the terms may have been reloaded meanwhile. `checkRest` may wait for a
   * captcha, so the terms are checked once more after it.
   */
  async checkAgain(checkRest = async () => true): Promise<boolean> {
    const isCurrent = async () =>
      (isPriceDayUnchanged(this.loader.loadedAt) || (await this.renewForOrder())) && this.isAsSeen();
    try {
      return (await isCurrent()) && (await checkRest()) && (await isCurrent());
    } catch (error) {
      this.tell(error);
      return false;
    }
  }

  private async renewForOrder(waiting = withoutLoading): Promise<boolean> {
    const { life, load } = this.options;
    const [begun, { generation }] = [currentTime(), sessionStore];
    const value = await waiting(load);
    if (life.isOver || generation !== sessionStore.generation) return false;
    this.loader.take(value, begun);
    return true;
  }

  /** Compares the order with what the user last saw, both before and after `checkRest`, which may change the fee. */
  private async isAsSeen(checkRest = async () => true): Promise<boolean> {
    const { seenOrder: before } = this;
    if (!before) return false;
    const { order } = before;
    if (isStillSeen(before.seen, seenWithKeypad(order), { mayBeUnknown: true })) {
      const rule = this.options.rule?.();
      if (before.rule && rule && rule !== before.rule && !(await wantsNewDay(rule))) return false;
      if (!(await checkRest())) return false;
    }
    const seen = seenWithKeypad(order);
    this.remember(order, seen);
    const isSame = isStillSeen(before.seen, seen);
    if (!isSame) showToast("交易信息已更新，请核对后再提交");
    return isSame;
  }

  private remember(order: OrderPage, seen: Seen | undefined): void {
    this.seenOrder = { order, seen, rule: this.options.rule?.() };
  }

  /**
   * Reloads the terms, once for several events at the same time. If another page is on top, they are reloaded when the
   * user returns.
   */
  private renewSoon(): void {
    const { life, page } = this.options;
    this.cancelRenewal();
    this.cancelRenewal = life.after(0, () => page.isOnTop() && this.loader.renew());
  }

  private tell(error: unknown): void {
    const { page, tell } = this.options;
    const onGiveUp = () => page.close();
    if (saysClosed(error)) {
      // The form closes instead of offering a retry, because the fund can't be traded.
      if (!this.value) page.close();
      // Lets the pages below reload, because they still offer this trade.
      eventBus.fire(new TradeChangedEvent(TradeChange.closed, false));
    }
    tellApplyFailure(error, { onGiveUp, tell });
  }
}

/** Sends a request without the loading overlay, because the password keypad already shows that the user has to wait. */
const withoutLoading = <R>(request: () => Promise<R>) => request();

/** Whether the user confirms by fingerprint or face. The phone asks for it without showing the order. */
function usesBiometrics(): boolean {
  return BiometricStore.getBiometricsState() === BiometricsState.on;
}

function seenWithKeypad({ seen, seenInKeypad }: OrderPage): Seen | undefined {
  return seen && { ...seen, ...seenInKeypad };
}

/**
 * Whether an order still has the values that the user saw. With `mayBeUnknown`, a value may be missing now, because the
 * fee can be unknown until it has been reloaded.
 */
function isStillSeen(before: Seen = {}, now: Seen | undefined, { mayBeUnknown = false } = {}): boolean {
  if (!now) return false;
  return Object.entries(before).every(([name, value]) => {
    return value === undefined || value === now[name] || (mayBeUnknown && now[name] === undefined);
  });
}
