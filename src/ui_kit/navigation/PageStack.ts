import { reaction } from "mobx";
import { addNativeEventReceiver, type NativeMessageHandler } from "@/core/host/nativeEvents";
import { sessionStore } from "@/core/store/SessionStore";
import type { PageHandle } from "./PageHandle";

type Listener = () => void;

/** An open page, with its arguments, its result and its listeners. */
export class OpenPage implements PageHandle {
  readonly result: Promise<unknown>;
  /** In milliseconds since the epoch, by the phone's clock. */
  openedAt = Date.now();
  /** The session of the user to whom the page belongs. */
  private generation = sessionStore.generation;
  private settle: (value: unknown) => void = () => {};
  private value: unknown;
  private covered = new Set<Listener>();
  private uncovered = new Set<Listener>();
  private backHandlers: (() => boolean)[] = [];
  private endings = new Set<Listener>();
  /** The page that has replaced this one. */
  private successor: OpenPage | undefined;
  /** The page that was below this page when this page closed. `undefined` if there was none. */
  private beneath: OpenPage | undefined;

  constructor(
    readonly id: number,
    readonly name: string,
    readonly args: unknown,
    private readonly stack: PageStack,
  ) {
    this.result = new Promise((settle) => {
      this.settle = settle;
    });
  }

  isOpen(): boolean {
    return this.stack.get(this.id) === this;
  }

  isOnTop(): boolean {
    return this.stack.top === this;
  }

  /**
   * Called when the page opens. A page belongs to the same user as its `opener`, because it may show their data even if
   * their login has expired meanwhile. Without an `opener`, the page belongs to the current user.
   */
  openFrom(opener: OpenPage | undefined): void {
    this.openedAt = Date.now();
    this.generation = opener?.generation ?? sessionStore.generation;
  }

  /** Makes the page belong to the current user. */
  handOver(): void {
    this.generation = sessionStore.generation;
  }

  isSomebodyElses(): boolean {
    return sessionStore.isSomebodyElses(this.generation);
  }

  close(value?: unknown): void {
    this.value = value;
    this.stack.remove(this.id);
  }

  closeAbove(): void {
    if (this.isOpen()) this.stack.closeDownTo(this.id);
    else (this.successor ?? this.beneath ?? this.stack.open[0])?.closeAbove();
  }

  /** Called when another page replaces this one. `result` then completes with the successor's result. */
  giveWayTo(successor: OpenPage): void {
    this.successor = successor;
  }

  onCovered(listener: Listener): () => void {
    this.covered.add(listener);
    return () => this.covered.delete(listener);
  }

  onUncovered(listener: Listener): () => void {
    this.uncovered.add(listener);
    return () => this.uncovered.delete(listener);
  }

  onBack(handler: () => boolean): () => void {
    this.backHandlers.push(handler);
    this.stack.backHandlersChanged(this.id, true);
    return () => {
      this.backHandlers = this.backHandlers.filter((other) => other !== handler);
      this.stack.backHandlersChanged(this.id, this.backHandlers.length > 0);
    };
  }

  onNativeMessage(onNativeMessage: NativeMessageHandler): () => void {
    const end = addNativeEventReceiver({ onNativeMessage, height: () => this.stack.heightOf(this.id) });
    this.endings.add(end);
    return end;
  }

  /** Calls the handlers of `onBack`, the latest first, until one of them returns true. Returns whether one has. */
  takesBack(): boolean {
    return [...this.backHandlers].reverse().some((handler) => handler());
  }

  notify(change: "covered" | "uncovered"): void {
    for (const listener of [...this[change]]) listener();
  }

  /** Keeps `result` from completing, because the code that waits for it belongs to the previous user. */
  disown(): void {
    this.settle = () => {};
  }

  end(beneath: OpenPage | undefined): void {
    for (const end of this.endings) end();
    this.covered.clear();
    this.uncovered.clear();
    this.beneath = beneath;
    this.settle(this.successor ? this.successor.result : this.value);
  }
}

/** The functions of the navigator that the page stack calls. */
export interface Navigator {
  /** Renders a page invisibly, before it is pushed. */
  prepare(name: string, id: number): void;
  push(name: string, id: number): void;
  replaceTop(name: string, id: number): void;
  /** Keeps only the pages with these ids, then opens `added` on top. */
  keep(ids: number[], added?: { name: string; id: number }): void;
  setSwipeBack(id: number, enabled: boolean): void;
}

/** The open pages. The navigator only knows their names and ids, and reports each change to `changed`. */
export class PageStack {
  private pages = new Map<number, OpenPage>();
  private order: number[] = [];
  private nextId = 1;
  private listeners = new Set<Listener>();
  private prepared: OpenPage | undefined;
  private navigator: Navigator | undefined;

  constructor() {
    reaction(
      () => sessionStore.othersUntil,
      () => this.closePagesOfOthers(),
    );
  }

  get top(): OpenPage | undefined {
    return this.pages.get(this.order.at(-1) ?? -1);
  }

  /** The open pages, beginning with the lowest. */
  get open(): OpenPage[] {
    return this.order.map((id) => this.pages.get(id) as OpenPage);
  }

  connect(navigator: Navigator): void {
    this.navigator = navigator;
  }

  create(name: string, args: unknown): OpenPage {
    const page = new OpenPage(this.nextId++, name, args, this);
    this.pages.set(page.id, page);
    return page;
  }

  get(id: number): OpenPage | undefined {
    return this.pages.get(id);
  }

  heightOf(id: number): number {
    return this.order.indexOf(id);
  }

  /** Renders a page invisibly, until `push` opens it without arguments. Only one page is prepared at a time. */
  prepare(name: string): void {
    if (this.prepared || this.open.some((page) => page.name === name)) return;
    this.prepared = this.create(name, undefined);
    this.navigator?.prepare(name, this.prepared.id);
  }

  push(name: string, args: unknown): OpenPage {
    const page = this.takePrepared(name, args) ?? this.create(name, args);
    page.openFrom(this.opener);
    this.navigator?.push(name, page.id);
    return page;
  }

  private takePrepared(name: string, args: unknown): OpenPage | undefined {
    const page = this.prepared;
    const hasArguments = Object.values(args ?? {}).some((value) => value !== undefined);
    if (page?.name !== name || hasArguments) return undefined;
    this.prepared = undefined;
    return page;
  }

  /** The page on top, unless it is the lowest one, which belongs to whoever is logged in. */
  private get opener(): OpenPage | undefined {
    return this.order.length > 1 ? this.top : undefined;
  }

  replaceTop(name: string, args: unknown): OpenPage {
    const page = this.create(name, args);
    page.openFrom(this.opener);
    this.top?.giveWayTo(page);
    this.navigator?.replaceTop(name, page.id);
    return page;
  }

  /** Opens a page and closes all others. */
  reset(name: string, args: unknown): OpenPage {
    const page = this.create(name, args);
    this.navigator?.keep([], { name, id: page.id });
    return page;
  }

  /**
   * Closes the page on top, unless a handler of its `onBack` keeps it open. Returns false if the lowest page is on top and
   * has no such handler, because the lowest page never closes.
   */
  goBack(): boolean {
    const { top } = this;
    if (top?.takesBack()) return true;
    if (this.order.length < 2) return false;
    top?.close();
    return true;
  }

  /** Closes a page, unless it is the only one, because nothing would be left to show. */
  remove(id: number): void {
    if (this.order.length > 1 && this.order.includes(id))
      this.navigator?.keep(this.order.filter((other) => other !== id));
  }

  closeDownTo(id: number): void {
    const height = this.heightOf(id);
    if (height >= 0) this.navigator?.keep(this.order.slice(0, height + 1));
  }

  /** Closes all pages above the topmost one with this name. Returns false if no page has this name. */
  closeDownToName(name: string): boolean {
    const page = this.open.findLast((candidate) => candidate.name === name);
    page?.closeAbove();
    return page !== undefined;
  }

  /** Closes the previous user's pages and all above them. The lowest page stays, and now belongs to the new user. */
  private closePagesOfOthers(): void {
    this.open[0]?.handOver();
    const height = this.open.findIndex((page) => page.isSomebodyElses());
    if (height < 0) return;
    for (const page of this.open.slice(height)) page.disown();
    this.navigator?.keep(this.order.slice(0, height));
  }

  backHandlersChanged(id: number, any: boolean): void {
    this.navigator?.setSwipeBack(id, !any);
  }

  /**
   * Called with the ids of the open pages. Completes the results of closed pages, and tells pages that they are covered
   * or uncovered.
   */
  changed(order: number[]): void {
    const before = this.open;
    const topBefore = this.top;
    this.order = order;
    const topNow = this.top;
    if (topNow !== topBefore) {
      if (topBefore && order.includes(topBefore.id)) topBefore.notify("covered");
      if (topNow && before.includes(topNow)) topNow.notify("uncovered");
    }
    for (const [height, page] of before.entries()) {
      if (order.includes(page.id)) continue;
      this.pages.delete(page.id);
      page.end(before[height - 1]);
    }
    for (const listener of [...this.listeners]) listener();
  }

  /** Calls `listener` after each change of the open pages. Returns a function that ends the subscription. */
  onChange(listener: Listener): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }
}

export const pageStack = new PageStack();

/** Returns a function that tells whether the page that is on top now is still on top. */
export function rememberTopPage(): () => boolean {
  const { top } = pageStack;
  return () => top?.isOnTop() === true;
}
