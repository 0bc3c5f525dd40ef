import { reaction } from "mobx";
import { DebugLog } from "@/core/log";
import { readSessionUid, saveHideRealtimeNav } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { UserCenterApi } from "../user/UserCenterApi";
import type { WatchListVO } from "../user/watchList";
import { GUEST, type KeptWatchList } from "./KeptWatchList";
import { changesBetween, inOrder, isSameList, mergeLists } from "./listChanges";
import type { WatchListChangedEvent } from "./WatchListChangedEvent";

/** Another phone may be quicker each time: so often the lists are merged and sent again. */
const MOST_CONFLICTS = 3;

const FIRST_PAUSE = 60_000;
const LONGEST_PAUSE = 3_600_000;

/**
 * Keeps the phone's list and the back-end's in step, with one request at a time and always the latest state. What
 * can't be done now is done later.
 */
export class WatchListSync {
  private running: Promise<void> = Promise.resolve();
  private waiting: Promise<void> | undefined;
  private mustLoad = false;
  private pause = FIRST_PAUSE;
  private nextTry: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly kept: KeptWatchList) {}

  /** From now on each login brings the user's own list, as does a start with somebody logged in. */
  begin(): void {
    reaction(
      // After a start the user's record may be long in coming.
      () => sessionStore.user?.uid ?? (sessionStore.isLoggedIn && readSessionUid()),
      (uid) => uid && this.refresh(),
      { fireImmediately: true },
    );
  }

  /** Loads the back-end's list, then sends what it lacks. */
  refresh(): Promise<void> {
    this.mustLoad = true;
    return this.send();
  }

  /** Changes made in one go, or while a request is under way, travel together. */
  send(): Promise<void> {
    this.waiting ??= this.running.then(() => {
      this.waiting = undefined;
      return this.exchange();
    });
    this.running = this.waiting;
    return this.waiting;
  }

  private async exchange(): Promise<void> {
    const { kept, mustLoad } = this;
    this.mustLoad = false;
    clearTimeout(this.nextTry);
    if (!sessionStore.isLoggedIn) return;
    try {
      const isNew = await this.takeOver();
      if (isNew || mustLoad) await this.load();
      for (let conflicts = 0; kept.changes.isUnsent; ) {
        if (!(await this.upload()) && ++conflicts > MOST_CONFLICTS) throw new Error("Too many conflicts");
      }
      this.pause = FIRST_PAUSE;
    } catch (error) {
      DebugLog.log(`error: ${(error as Error).message}`);
      this.nextTry = setTimeout(() => this.refresh(), this.pause);
      this.pause = Math.min(this.pause * 2, LONGEST_PAUSE);
    }
  }

  /**
   * Makes the list the logged-in user's, and tells whether it was another's. A guest's funds come along; of the user
   * himself there may be changes that an earlier login couldn't send.
   */
  private async takeOver(): Promise<boolean> {
    const { kept } = this;
    const uid = sessionStore.user?.uid || readSessionUid() || (await askWhoIsLoggedIn());
    if (uid === kept.owner) return false;
    const guests = kept.owner === GUEST ? kept.list : [];
    kept.owner = uid;
    const { added, removed } = kept.changes;
    const list = [...guests, ...added.filter(({ code }) => !guests.some((fund) => fund.code === code))];
    kept.changes = changesBetween([], list, { added: [], removed, isUnsent: removed.length > 0 });
    kept.version = 0;
    kept.replace(inOrder(list), "load");
    return true;
  }

  private async load(): Promise<void> {
    const reply = await ofThisSession(UserCenterApi.getWatchList());
    saveHideRealtimeNav(reply.hideRealtimeNav ?? true);
    this.merge(reply, this.kept.list.length > 0 ? "merge" : "load");
  }

  /** False when the back-end has a newer list, which is merged into the phone's. */
  private async upload(): Promise<boolean> {
    const { kept } = this;
    const { list, version } = kept;
    const reply = await ofThisSession(UserCenterApi.updateWatchList(list, version + 1));
    if (reply.conflict) {
      if (!reply.userWatchList) throw new Error("A conflict with an unknown list");
      this.merge(reply, "conflict");
      return false;
    }
    kept.changes = changesBetween(list, kept.list);
    kept.version = reply.version ?? version + 1;
    return true;
  }

  private merge({ userWatchList, version = 0 }: WatchListVO, action: WatchListChangedEvent["action"]): void {
    const { kept } = this;
    if (userWatchList) {
      const theirs = userWatchList.map(({ code, name, userHolding }) => ({ code, name, userHolding }));
      const merged = mergeLists(kept.list, theirs, kept.changes);
      DebugLog.log(`${action}: ${merged.length}`);
      kept.changes = changesBetween(theirs, merged);
      if (!isSameList(merged, kept.list)) kept.replace(inOrder(merged), action);
    }
    if (version > 0) kept.version = version;
  }
}

async function askWhoIsLoggedIn(): Promise<number> {
  const user = await ofThisSession(UserCenterApi.getMemberInfo());
  return user?.uid ?? GUEST;
}

/** What arrives after a logout or another login is nobody's business any more. */
async function ofThisSession<T>(request: Promise<T>): Promise<T> {
  const { generation } = sessionStore;
  const reply = await request;
  if (generation !== sessionStore.generation) throw new Error("The session has ended");
  return reply;
}
