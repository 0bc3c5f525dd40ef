import { makeAutoObservable, observableRef } from "mobx";
import { eventBus } from "@/core/EventBus";
import { DebugLog } from "@/core/log";
import { type Box, database } from "@/core/store/Database";
import { transferData } from "@/core/store/preferences";
import { WatchListBoxRecordAdapter, type WatchListItem } from "@/core/store/recordAdapters";
import { readStoredRecord, storeRecord } from "@/core/store/storedRecord";
import { ListChanges, noChanges } from "./listChanges";
import { WatchListChangedEvent } from "./WatchListChangedEvent";

const VERSION = "user-watch-list-version";
const OWNER = "user-watch-list-owner";

/** The owner of a list that was begun before any login. */
export const GUEST = 0;

/** What lies on the phone: the list of one user, and what each user changed that the back-end doesn't know yet. */
export class KeptWatchList {
  /** From the top down; empty until it is open. */
  list: WatchListItem[] = [];
  private box: Box<WatchListItem> | undefined = undefined;

  constructor() {
    makeAutoObservable<KeptWatchList, "box">(this, {
      list: observableRef,
      box: false,
      version: false,
      owner: false,
      changes: false,
    });
  }

  get isOpen(): boolean {
    return this.box !== undefined;
  }

  async open(): Promise<void> {
    const box = await database.openTypedBox("user-watch-list", WatchListBoxRecordAdapter);
    this.box = box;
    this.list = box.values().sort((a, b) => (b.createTime ?? 0) - (a.createTime ?? 0));
  }

  replace(list: WatchListItem[], action: WatchListChangedEvent["action"]): void {
    this.box?.clear();
    for (const fund of list) this.box?.put(fund.code ?? "", fund);
    this.list = list;
    eventBus.fire(new WatchListChangedEvent(action));
  }

  /** That of the back-end's list which this one was last in step with. */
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

  /** The owner's, since that version. */
  get changes(): ListChanges {
    return readStoredRecord(this.changesKey, ListChanges) ?? noChanges;
  }

  set changes(changes: ListChanges) {
    storeRecord(this.changesKey, ListChanges, changes);
  }

  private get changesKey(): string {
    return `user-watch-list-changes-${this.owner}`;
  }
}
