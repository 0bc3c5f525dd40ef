import { isCaptchaOpen } from "@/core/net/captcha";
import type { WatchListItem } from "@/core/store/recordAdapters";
import { LocalWatchList } from "./LocalWatchList";
import { mergeLists, withCreateTimes } from "./listChanges";
import type { WatchListChangedEvent } from "./WatchListChangedEvent";
import { WatchListSync } from "./WatchListSync";

/**
 * The user's watch list. Callers only change the list. The store sends the changes to the back-end, at once or as soon
 * as it can. A guest's list goes to the next user who logs in.
 */
export class WatchListStore {
  private readonly local = new LocalWatchList();
  private readonly sync = new WatchListSync(this.local);
  private opening: Promise<void> | undefined;

  /** The funds from the top down, observable. Empty until the store is open. */
  get list(): WatchListItem[] {
    return this.local.list;
  }

  /** Whether the list is complete. Until the status is "loaded", the user may have funds that the list lacks. */
  get status(): LocalWatchList["status"] {
    const { status } = this.local;
    return status === "loading" && isCaptchaOpen() ? "failed" : status;
  }

  get showsEstimates(): boolean {
    return this.local.showsEstimates;
  }

  /** Reads the list on the phone. From then on it is kept in sync with the back-end's. */
  async open(): Promise<WatchListItem[]> {
    this.opening ??= this.begin();
    await this.opening;
    return this.list;
  }

  private async begin(): Promise<void> {
    try {
      await this.local.open();
      this.sync.begin();
    } catch (error) {
      this.opening = undefined;
      throw error;
    }
  }

  /** Loads the back-end's latest list. Also completes if that fails, or if nobody is logged in. */
  async refresh(): Promise<void> {
    await this.open();
    await this.sync.refresh();
  }

  contains(code: string): boolean {
    return this.list.some((fund) => fund.code === code);
  }

  /**
   * Puts a fund at the top of the list. If the fund was in the list already, data that the new entry lacks are kept. The
   * fund still counts as added, because another phone may have removed it.
   */
  async add(fund: WatchListItem): Promise<void> {
    if (!this.local.isOpen) await this.open();
    const known = this.list.find(({ code }) => code === fund.code);
    const createTime = Math.max(Date.now(), (this.list[0]?.createTime ?? 0) + 1);
    const others = this.list.filter((other) => other !== known);
    this.change([{ ...known, ...fund, createTime }, ...others], "save", others);
  }

  /** Removes a fund. Returns false if the user holds the fund, because it then stays in the list. */
  remove(code: string): boolean {
    const left = this.list.filter((fund) => fund.code !== code);
    if (this.list.some((fund) => fund.code === code && fund.userHolding)) return false;
    if (left.length < this.list.length) this.change(left, "delete");
    return true;
  }

  /**
   * Restores the list that the user saw before a new login, so that they can change it. Does nothing once the back-end's
   * list has loaded.
   */
  restore(seen: WatchListItem[]): void {
    if (this.status === "loaded") return;
    this.local.replace(mergeLists(this.list, seen, this.local.changes), "load");
  }

  /** Replaces the list by these funds, in this order. */
  reorder(funds: WatchListItem[]): void {
    this.change(withCreateTimes(funds), "resort");
  }

  clearAll(): void {
    this.change([], "delete_all");
  }

  private change(list: WatchListItem[], action: WatchListChangedEvent["action"], before = this.list): void {
    this.local.noteChanges(before, list);
    this.local.replace(list, action);
    this.sync.send();
  }
}
