import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { UserConfigItemVO } from "@/api/user/userConfig";
import type { Lifetime } from "@/core/Lifetime";
import { outcomeOf } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { showFailure } from "@/ui_kit/dialog/alerts";

interface Switches {
  /** The one above the others. */
  master: UserConfigItemVO;
  others: UserConfigItemVO[];
}

const MASTER = "messageOn";
const notLoaded: Switches = { master: { key: "", title: "APP消息通知", subHead: "", value: false }, others: [] };

/**
 * Which messages the user wants. What he has last chosen is what the back-end gets; when it doesn't, he sees what it has.
 */
export class NotificationSwitches {
  switches = notLoaded;
  /** Nothing is known, and the last request has failed. */
  hasFailed = false;
  /** What the back-end has, as far as is known. */
  private kept = notLoaded;
  private changes = 0;
  private isSaving = false;

  constructor(private readonly life: Lifetime) {
    observed(this);
  }

  get isLoaded(): boolean {
    return this.switches !== notLoaded;
  }

  /** There is nothing that the user could choose. */
  get isEmpty(): boolean {
    const { master, others } = this.switches;
    return this.isLoaded && !master.key && others.length === 0;
  }

  /** What the user changes meanwhile counts for more. */
  async load(tellFailure: (error: unknown) => void = showFailure): Promise<void> {
    if (this.isSaving) return;
    const { changes } = this;
    try {
      const items = await UserCenterApi.getUserConfig();
      const isNews = items.length > 0 || !this.isLoaded;
      if (isNews && changes === this.changes) this.showKept(split(items));
    } catch (error) {
      if (!this.life.isOver) tellFailure(error);
    }
    this.noteOutcome();
  }

  setAll(value: boolean): void {
    const { master, others } = this.switches;
    this.change({ master: { ...master, value }, others: others.map((item) => ({ ...item, value })) });
  }

  set(changed: UserConfigItemVO, value: boolean): void {
    const { master, others } = this.switches;
    const next = others.map((item) => (item === changed ? { ...item, value } : item));
    const isAnyOn = next.some((item) => item.value);
    this.change({ master: isAnyOn ? master : { ...master, value: false }, others: next });
  }

  private change(switches: Switches): void {
    this.switches = switches;
    this.changes++;
    if (!this.isSaving) this.save();
  }

  /** One request at a time, until the back-end has what was chosen last. */
  private async save(): Promise<void> {
    const { generation } = sessionStore;
    let saved: number;
    let failure: unknown;
    this.isSaving = true;
    do {
      saved = this.changes;
      failure = await this.send(this.switches);
    } while (saved !== this.changes && !sessionStore.isSomebodyElses(generation));
    this.isSaving = false;
    if (failure === undefined || this.life.isOver) return;
    this.showKept(this.kept);
    this.noteOutcome();
    showFailure(failure);
  }

  /** Completes with the failure. Where no answer came, the back-end tells whether it has the change. */
  private async send(switches: Switches): Promise<unknown> {
    const { master, others } = switches;
    const outcome = await outcomeOf(UserCenterApi.changeUserConfig(others, master.key ? master : undefined));
    if (outcome.kind === "unknown") this.kept = await UserCenterApi.getUserConfig().then(split, () => notLoaded);
    if (outcome.kind !== "done" && !isSame(this.kept, switches)) return outcome.error;
    this.kept = switches;
    return undefined;
  }

  private noteOutcome(): void {
    this.hasFailed = !this.isLoaded;
  }

  private showKept(switches: Switches): void {
    this.kept = switches;
    this.switches = switches;
  }
}

function isSame(one: Switches, other: Switches): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}

function split(items: UserConfigItemVO[]): Switches {
  return {
    master: items.find(({ key }) => key === MASTER) ?? notLoaded.master,
    others: items.filter(({ key }) => key !== MASTER),
  };
}
