import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { UserConfigItemVO } from "@/api/user/userConfig";
import type { Lifetime } from "@/core/Lifetime";
import { needsCaptcha, outcomeOf } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { currentTime } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { BusySign } from "@/ui_kit/state/BusySign";
import { Loader } from "@/ui_kit/state/Loader";

interface Switches {
  /** The switch for all messages, which stands above the others. */
  master: UserConfigItemVO;
  others: UserConfigItemVO[];
}

const MASTER = "messageOn";
const notLoaded: Switches = { master: { key: "", title: "APP消息通知", subHead: "", value: false }, others: [] };

/** The switches for push messages. They show the user's latest choice while it is being saved. */
export class NotificationSwitches {
  /** The switches as the back-end has stored them. */
  readonly saved: Loader<Switches>;
  private chosen = notLoaded;
  private readonly saving = new BusySign();

  constructor(private readonly life: Lifetime) {
    this.saved = new Loader({
      life,
      load: () => this.load(),
      ages: true,
      isEmpty: ({ master, others }) => !master.key && others.length === 0,
      onFailed: showFailure,
    });
    observed(this);
  }

  get isSaving(): boolean {
    return this.saving.isShown();
  }

  get switches(): Switches {
    return this.isSaving ? this.chosen : (this.saved.value ?? notLoaded);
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

  /** Loads the switches. If the reply is empty, those that are already shown stay. */
  private async load(): Promise<Switches> {
    const items = await UserCenterApi.getUserConfig();
    return (items.length === 0 && this.saved.value) || split(items);
  }

  private change(switches: Switches): void {
    this.chosen = switches;
    if (!this.isSaving) this.saving.during(() => this.save());
  }

  /** Sends one request at a time, until the back-end has the latest choice. */
  private async save(): Promise<void> {
    const { generation } = sessionStore;
    let sent: Switches;
    let failure: unknown;
    do {
      sent = this.chosen;
      failure = await this.send(sent);
      // If the user has closed a captcha, all switches are back as they were. A choice from before isn't sent any more.
    } while (sent !== this.chosen && !needsCaptcha(failure) && !sessionStore.isSomebodyElses(generation));
    if (failure !== undefined && !this.life.isOver) showFailure(failure);
  }

  /** Sends the switches, and completes with the error, if any. After a lost reply, checks whether they were saved. */
  private async send(switches: Switches): Promise<unknown> {
    const { master, others } = switches;
    const outcome = await outcomeOf(UserCenterApi.changeUserConfig(others, master.key ? master : undefined));
    if (outcome.kind === "done") this.saved.take(switches, currentTime());
    if (outcome.kind === "unknown") await this.saved.renew({ isChanged: true });
    return outcome.kind === "done" || isSame(this.saved.value, switches) ? undefined : outcome.error;
  }
}

function isSame(one: Switches | undefined, other: Switches): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}

function split(items: UserConfigItemVO[]): Switches {
  return {
    master: items.find(({ key }) => key === MASTER) ?? notLoaded.master,
    others: items.filter(({ key }) => key !== MASTER),
  };
}
