import { ConfigTabVO, KeyModulesConfigVO } from "@/api/user/configuration";
import { userConfigApi } from "@/api/user/userConfig";
import { addresses } from "@/core/config/addresses";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { readStoredRecord } from "@/core/store/storedRecord";
import { tradePages } from "@/web/webPages";
import { keepLook, readLastLook } from "../common/lastLook";

/** So many entries are shown to a user who hasn't chosen any. */
const USUAL_COUNT = 9;
const USUAL_ROW = 5;

export const MORE = "更多";

/** Where the user chooses the entries. */
const moreEntry = ConfigTabVO.read({
  taId: "qlo_moreBtn",
  tabName: MORE,
  tabImage: `${addresses.files}/qlo/image/mainTab/ic_navi_total.png`,
  tabActivityType: "1",
  tabUrl: `${tradePages}ManageAppOrder?fullscreen=true`,
});

/** The shortcuts of the first tab: those that the user chose out of the remote configuration. */
export class QuickEntries {
  private config: KeyModulesConfigVO | undefined = readConfig();
  /** Ids, separated by commas. */
  private chosen = readLastLook().entries ?? "";

  constructor() {
    observed(this);
  }

  get perRow(): number {
    return this.config?.baseSplit || USUAL_ROW;
  }

  get list(): ConfigTabVO[] {
    const { all } = this;
    if (all.length === 0) return [];
    const chosen = named(all, this.chosen);
    return [...(chosen.length > 0 ? chosen : all.slice(0, USUAL_COUNT)), moreEntry];
  }

  private get all(): ConfigTabVO[] {
    return this.config?.mainFollowTabObject.flatMap(({ tabsList = [] }) => tabsList) ?? [];
  }

  /** What can't be read leaves the entries as they are. */
  readConfig(): void {
    this.config = readConfig() ?? this.config;
  }

  async loadChoice(): Promise<void> {
    if (!sessionStore.isLoggedIn) return;
    const { generation } = sessionStore;
    try {
      const choice = await userConfigApi.getKeyModulesSetting();
      if (generation === sessionStore.generation) this.take(choice);
    } catch {
      // The entries shown are the best guess.
    }
  }

  forgetChoice(): void {
    this.chosen = "";
  }

  /** Nothing means that the user never chose. A choice of which nothing is left changes nothing. */
  private take(choice: string | undefined): void {
    if (choice !== undefined && named(this.all, choice).length === 0) return;
    this.chosen = choice ?? "";
    keepLook({ entries: this.chosen });
  }
}

function readConfig(): KeyModulesConfigVO | undefined {
  return readStoredRecord("qlo_baseConfig_new_keymodules", KeyModulesConfigVO);
}

function named(entries: ConfigTabVO[], ids: string): ConfigTabVO[] {
  return ids.split(",").flatMap((id) => entries.filter(({ taId }) => taId === id));
}
