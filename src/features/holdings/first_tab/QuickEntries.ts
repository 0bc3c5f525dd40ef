import { ConfigTabVO, KeyModulesConfigVO } from "@/api/user/configuration";
import { userConfigApi } from "@/api/user/userConfig";
import { addresses } from "@/core/config/addresses";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { readStoredRecord } from "@/core/store/storedRecord";
import { tradePages } from "@/web/webPages";
import { keepLook, readLastLook } from "../common/lastLook";

/** The number of entries for a user who hasn't chosen any. */
const USUAL_COUNT = 9;
const USUAL_ROW = 5;

export const MORE = "更多";

/** The last entry. It opens the web page on which the user chooses the others. */
const moreEntry = ConfigTabVO.read({
  taId: "qlo_moreBtn",
  tabName: MORE,
  tabImage: `${addresses.files}/qlo/image/mainTab/ic_navi_total.png`,
  tabActivityType: "1",
  tabUrl: `${tradePages}ManageAppOrder?fullscreen=true`,
});

/** The quick entries of the first tab: icons that open pages. The user can choose them. */
export class QuickEntries {
  private config: KeyModulesConfigVO | undefined = readConfig();
  /** The ids of the chosen entries, separated by commas. */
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

  /** Reads the configuration again. If it can't be read, the entries stay as they are. */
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
      // Without a reply, the entries stay as they are.
    }
  }

  forgetChoice(): void {
    this.chosen = "";
  }

  /** Shows the chosen entries, or the usual ones for `undefined`. Does nothing if no chosen entry exists any more. */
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
