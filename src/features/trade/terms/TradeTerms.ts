import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent, TradeChange, TradeChangedEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { needsCaptcha } from "@/core/net/Outcome";
import { oneAtATime } from "@/core/oneAtATime";
import { onReturn } from "@/core/onReturn";
import { sessionStore } from "@/core/store/SessionStore";
import { presentTime } from "@/core/time";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { onPresentPage } from "@/ui_kit/navigation/PageStack";
import { Loader } from "@/ui_kit/state/Loader";
import { saysClosed, tellApplyFailure } from "./applyFailure";
import { isOfPresentPriceDay, wantsNewDay } from "./priceDay";

interface TradeTermsOptions<T> {
  life: Lifetime;
  page: PageHandle;
  load: () => Promise<T>;
  /** Those that were there before the page opened. */
  known?: T;
  /** What the page says of the days on which its orders get their price and are confirmed. */
  rule?: () => string | undefined;
  /** In place of a dialog. */
  tell?: (error: unknown) => void;
}

/** What the user sees of his order, by any names. What isn't known yet is left out. */
export type Seen = Record<string, unknown>;

/** Where an order is confirmed. */
export interface OrderPage {
  /** Nothing while it can't be ordered. */
  readonly seen: Seen | undefined;
  /** Values that new terms may change until the keypad shows them, such as the number of all shares. */
  readonly seenInKeypad?: Seen;
  /** Follows the press of the button. */
  confirm(): Promise<void>;
}

/** An order as the user last saw it: on its page when pressing the button, then in the keypad. */
interface SeenOrder {
  order: OrderPage;
  seen?: Seen;
  rule?: string;
}

/**
 * What an open form goes by: limits, ways to pay, holdings and documents come from one reading. They are read anew in
 * silence when something may have changed them, and for each order, which is confirmed under what is so now.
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
    // What was refused may have been done on another phone, or hold no longer.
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

  /** For the user. */
  load(): Promise<void> {
    return this.loader.load();
  }

  /**
   * Follows the press of the button. Reloads the terms and returns whether the order is still what the user sees, who is
   * told of a change otherwise. `checkRest` checks what else the order needs, such as the fee and the user's risk type.
   */
  async checkOrder(order: OrderPage, checkRest?: () => Promise<boolean>): Promise<boolean> {
    const stays = onPresentPage();
    const canGoOn = await this.unlessBusy(async () => {
      this.remember(order, order.seen);
      return order.seen !== undefined && (await this.renewForOrder(withLoading)) && this.isAsSeen(checkRest);
    }).catch((error) => {
      this.tell(error);
      repeatAfterCaptcha(error, stays, () => order.confirm());
    });
    return canGoOn === true;
  }

  /**
   * Returns whether the order may still be sent as the keypad shows it. The user may have typed the password after the
   * closing hour, and the terms may have been reloaded while the keypad was open.
   */
  async checkAgain(): Promise<boolean> {
    try {
      return (isOfPresentPriceDay(this.loader.loadedAt) || (await this.renewForOrder())) && (await this.isAsSeen());
    } catch (error) {
      // After a captcha the order is confirmed anew.
      if (needsCaptcha(error)) throw error;
      this.tell(error);
      return false;
    }
  }

  private async renewForOrder(waiting = withoutLoading): Promise<boolean> {
    const { life, load } = this.options;
    const [begun, { generation }] = [presentTime(), sessionStore];
    const value = await waiting(load);
    if (life.isOver || generation !== sessionStore.generation) return false;
    this.loader.take(value, begun);
    return true;
  }

  /** Asks about a new day of confirmation, unless the user has to confirm again anyway. */
  private async isAsSeen(checkRest = async () => true): Promise<boolean> {
    const { seenOrder: before } = this;
    if (!before) return false;
    const { order } = before;
    const present = () => order.seen && { ...order.seen, ...order.seenInKeypad };
    if (isStillSeen(before.seen, present())) {
      const rule = this.options.rule?.();
      if (before.rule && rule && rule !== before.rule && !(await wantsNewDay(rule))) return false;
      if (!(await checkRest())) return false;
    }
    const seen = present();
    this.remember(order, seen);
    const isSame = isStillSeen(before.seen, seen);
    if (!isSame) showToast("交易信息已更新，请核对后再提交");
    return isSame;
  }

  private remember(order: OrderPage, seen: Seen | undefined): void {
    this.seenOrder = { order, seen, rule: this.options.rule?.() };
  }

  /** Reads the terms once for all that happens together. Who is on another page has them when he comes back. */
  private renewSoon(): void {
    const { life, page } = this.options;
    this.cancelRenewal();
    this.cancelRenewal = life.after(0, () => page.isOnTop() && this.loader.renew());
  }

  private tell(error: unknown): void {
    const { page, tell } = this.options;
    const onGiveUp = () => page.close();
    if (saysClosed(error)) {
      // However often he asks, there is nothing to order.
      if (!this.value) page.close();
      // What led him here may say so by now.
      eventBus.fire(new TradeChangedEvent(TradeChange.closed, false));
    }
    tellApplyFailure(error, { onGiveUp, tell });
  }
}

/** For a user who already sees that he has to wait. */
const withoutLoading = <R>(request: () => Promise<R>) => request();

function isStillSeen(before: Seen = {}, now: Seen | undefined): boolean {
  return (
    now !== undefined && Object.entries(before).every(([name, value]) => value === undefined || value === now[name])
  );
}
