import { eventBus } from "@/core/EventBus";
import { DebugLog } from "@/core/log";
import { observed } from "@/core/observed";
import { type Box, database } from "@/core/store/Database";
import { readHideRealtimeNav, saveHideRealtimeNav, transferData } from "@/core/store/preferences";
import { WatchListBoxRecordAdapter, type WatchListItem } from "@/core/store/recordAdapters";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";
import { changesBetween, ListChanges, noChanges, withCreateTimes } from "./listChanges";
import { WatchListChangedEvent } from "./WatchListChangedEvent";

const VERSION = "user-watch-list-version";
const OWNER = "user-watch-list-owner";
/** The beginning of the key under which a user's unsent changes are stored. The user's id follows. */
const CHANGES = "user-watch-list-changes-";

/** The owner of a list while nobody is logged in, or until it is known who has logged in. */
export const GUEST = 0;

/**
 * The watch list on the phone, which belongs to the current user or a guest, and the changes of earlier users that
 * haven't been sent yet.
 */
export class LocalWatchList {
  /** The funds from the top down. Empty until `open` has completed. */
  list: WatchListItem[] = [];
  /**
   * "loading" from a login until the back-end's list has come, or "failed" if it can't be loaded. A guest's list is
   * always "loaded".
   */
  status: "loading" | "loaded" | "failed" = "loading";
  /** Whether the back-end wants estimated net values in the list. */
  showsEstimates = false;
  /** The user's changes that the latest upload lacks, because they were made after it was sent. */
  changesSinceUpload = noChanges;
  private box: Box<WatchListItem> | undefined = undefined;

  constructor() {
    observed(this, { uncached: ["version", "owner", "changes"] });
  }

  get isOpen(): boolean {
    return this.box !== undefined;
  }

  async open(): Promise<void> {
    const box = await database.openTypedBox("user-watch-list", WatchListBoxRecordAdapter);
    this.box = box;
    this.showsEstimates = !readHideRealtimeNav();
    this.list = box.values().sort((a, b) => (b.createTime ?? 0) - (a.createTime ?? 0));
  }

  /** Remembers what the user has changed, until the back-end has accepted it. */
  noteChanges(before: WatchListItem[], after: WatchListItem[]): void {
    this.changes = changesBetween(before, after, this.changes);
    this.changesSinceUpload = changesBetween(before, after, this.changesSinceUpload);
  }

  replace(list: WatchListItem[], action: WatchListChangedEvent["action"]): void {
    this.box?.clear();
    for (const fund of list) this.box?.put(fund.code ?? "", fund);
    this.list = list;
    eventBus.fire(new WatchListChangedEvent(action));
  }

  setStatus(status: LocalWatchList["status"]): void {
    this.status = status;
  }

  setShowsEstimates(showsEstimates: boolean): void {
    saveHideRealtimeNav(!showsEstimates);
    this.showsEstimates = showsEstimates;
  }

  /**
   * Replaces a user's list by an empty one for a guest. Changes that haven't been sent yet are kept until the user logs
   * in again. If it never became known who the user was, the guest's list is restored as it was before the login.
   */
  switchToGuest(): void {
    const { list, owner, changes } = this;
    if (owner === GUEST && !changes.list) return;
    if (owner !== GUEST && changes.isUnsent) this.changes = { ...changes, list };
    this.owner = GUEST;
    const { list: guests = [] } = this.changes;
    this.changes = noChanges;
    this.version = 0;
    this.replace(guests, "load");
  }

  /** Keeps a copy of the guest's list, because a user has logged in who may change it before it is known who they are. */
  keepGuestsList(): void {
    const { list, changes } = this;
    if (!changes.list) this.changes = { ...changes, list };
  }

  /**
   * Turns the guest's list into that of the user who has logged in. If the user's earlier list wasn't sent to the
   * back-end before their logout, its funds are added.
   */
  switchToUser(uid: number): void {
    const guests = this.list;
    // Drops the copy of the guest's list, which must not come back at the logout.
    if (this.changes.list) this.changes = noChanges;
    this.owner = uid;
    const { list: own = [], ...changes } = this.changes;
    const others = own.filter(({ code }) => !guests.some((fund) => fund.code === code));
    const list = [...guests, ...others];
    this.changes = changesBetween(others, list, changes);
    this.replace(withCreateTimes(list), "load");
  }

  /** The version of the back-end's list when this list was last synchronised with it. */
  get version(): number {
    return transferData.read(VERSION, 0);
  }

  set version(version: number) {
    DebugLog.log(`updateVersion: old version : ${this.version}`);
    DebugLog.log(`updateVersion: new version : ${version}`);
    transferData.write(VERSION, version);
  }

  get owner(): number {
    return transferData.read(OWNER, GUEST);
  }

  set owner(uid: number) {
    transferData.write(OWNER, uid);
  }

  /** The owner's changes that the back-end hasn't accepted yet. */
  get changes(): ListChanges {
    return readStoredRecord(CHANGES + this.owner, ListChanges) ?? noChanges;
  }

  set changes(changes: ListChanges) {
    storeRecord(CHANGES + this.owner, ListChanges, changes);
  }
}
