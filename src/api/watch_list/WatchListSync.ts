import { compareStructural, reaction } from "mobx";
import { eventBus } from "@/core/EventBus";
import { TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { DebugLog } from "@/core/log";
import { needsCaptcha } from "@/core/net/Outcome";
import { onReturn } from "@/core/onReturn";
import { watchListItemOf } from "@/core/store/recordAdapters";
import { sessionStore } from "@/core/store/SessionStore";
import { UserCenterApi } from "../user/UserCenterApi";
import type { WatchListVO } from "../user/watchList";
import { GUEST, type LocalWatchList } from "./LocalWatchList";
import { changesBetween, isSameList, mergeLists, noChanges, withCreateTimes } from "./listChanges";
import type { WatchListChangedEvent } from "./WatchListChangedEvent";

/** How often the lists are merged and sent again, if another phone has changed the back-end's list each time. */
const MOST_CONFLICTS = 3;

/** In milliseconds. The pause before a retry doubles with each failure. */
const FIRST_RETRY_DELAY = 60_000;
const LONGEST_RETRY_DELAY = 3_600_000;

/**
 * Keeps the phone's list and the back-end's in sync. It sends one request at a time, always with the latest list, and
 * retries what has failed.
 */
export class WatchListSync {
  private running: Promise<void> = Promise.resolve();
  private waiting: Promise<void> | undefined;
  private mustLoad = false;
  private retryDelay = FIRST_RETRY_DELAY;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  /** Why the last exchange with the back-end failed; `undefined` after a success. */
  private error: unknown;

  constructor(private readonly local: LocalWatchList) {}

  /** Starts the synchronisation. From now on each user sees only their own list, and only while they are logged in. */
  begin(): void {
    reaction(
      () => ({ uid: sessionStore.isLoggedIn && sessionStore.uid, generation: sessionStore.generation }),
      ({ uid, generation }, before) => {
        // A login may replace another user's without a logout between them.
        if (before && before.generation !== generation) this.local.switchToGuest();
        this.switchUser(uid);
      },
      { fireImmediately: true, equals: compareStructural },
    );
    // Reloads the list after a trade, because the back-end adds the funds that the user has bought.
    eventBus.on(TradeChangedEvent, () => this.renew());
    onReturn(new Lifetime(), (wasLongAway) => (wasLongAway || this.error) && this.renew());
  }

  /** Refreshes the list, unless that would open a captcha again that the user has closed. */
  private renew(): void {
    if (!needsCaptcha(this.error)) this.refresh();
  }

  /** `uid` is `false` for a guest, and 0 until it is known who has logged in. */
  private switchUser(uid: number | false): void {
    const { local } = this;
    if (uid === false || (local.owner !== GUEST && local.owner !== uid)) local.switchToGuest();
    if (uid === 0) local.keepGuestsList();
    else if (uid && local.owner !== uid) local.switchToUser(uid);
    local.setStatus(uid === false ? "loaded" : "loading");
    if (uid) this.refresh();
  }

  /** Loads the back-end's list, then sends what it lacks. */
  refresh(): Promise<void> {
    this.mustLoad = true;
    return this.send();
  }

  /** Sends the list. Changes that are made at the same moment, or while a request is under way, are sent together. */
  send(): Promise<void> {
    this.waiting ??= this.running.then(() => {
      this.waiting = undefined;
      return this.exchange();
    });
    this.running = this.waiting;
    return this.waiting;
  }

  private async exchange(): Promise<void> {
    const { local } = this;
    clearTimeout(this.retryTimer);
    if (!sessionStore.isLoggedIn) return;
    const { generation } = sessionStore;
    try {
      if (!sessionStore.uid) await askWhoIsLoggedIn();
      if (this.mustLoad) await this.load();
      for (let conflicts = 0; local.changes.isUnsent; ) {
        if (!(await this.upload()) && ++conflicts > MOST_CONFLICTS) throw new Error("Too many conflicts");
      }
      this.retryDelay = FIRST_RETRY_DELAY;
      this.error = undefined;
    } catch (error) {
      this.error = error;
      DebugLog.log(`error: ${(error as Error).message}`);
      if (local.status === "loading" && generation === sessionStore.generation) local.setStatus("failed");
      // The next try must be based on the back-end's latest list.
      this.mustLoad = true;
      // A retry would open a captcha again that the user has closed.
      if (needsCaptcha(error)) return;
      this.retryTimer = setTimeout(() => this.send(), this.retryDelay);
      this.retryDelay = Math.min(this.retryDelay * 2, LONGEST_RETRY_DELAY);
    }
  }

  private async load(): Promise<void> {
    this.mustLoad = false;
    const reply = await ofThisSession(UserCenterApi.getWatchList());
    this.local.setShowsEstimates(reply.hideRealtimeNav === false);
    this.merge(reply, this.local.list.length > 0 ? "merge" : "load");
    this.local.setStatus("loaded");
  }

  /**
   * Sends the phone's list. Completes with false if the back-end has a newer one, which is then merged into the
   * phone's.
   */
  private async upload(): Promise<boolean> {
    const { local } = this;
    const { list, version } = local;
    local.changesSinceUpload = noChanges;
    const reply = await ofThisSession(UserCenterApi.updateWatchList(list, version + 1));
    if (reply.conflict) {
      if (!reply.userWatchList) throw new Error("A conflict with an unknown list");
      this.merge(reply, "conflict");
      return false;
    }
    local.changes = local.changesSinceUpload;
    local.version = reply.version ?? version + 1;
    return true;
  }

  private merge({ userWatchList, version = 0 }: WatchListVO, action: WatchListChangedEvent["action"]): void {
    const { local } = this;
    if (userWatchList) {
      const remote = userWatchList.map(watchListItemOf);
      const merged = mergeLists(local.list, remote, local.changes);
      DebugLog.log(`${action}: ${merged.length}`);
      local.changes = changesBetween(remote, merged, local.changes);
      if (!isSameList(merged, local.list)) local.replace(withCreateTimes(merged), action);
    }
    if (version > 0) local.version = version;
  }
}

/** Loads the user's record, which makes the user the owner of the phone's list. */
async function askWhoIsLoggedIn(): Promise<void> {
  await ofThisSession(UserCenterApi.getMemberInfo());
  if (!sessionStore.uid) throw new Error("A list of nobody's");
}

/** Rejects if the session ends before the reply comes, because the reply is then about another user's list. */
async function ofThisSession<T>(request: Promise<T>): Promise<T> {
  const { generation } = sessionStore;
  const reply = await request;
  if (generation !== sessionStore.generation) throw new Error("The session has ended");
  return reply;
}
