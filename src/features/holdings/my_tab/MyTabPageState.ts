import { EntranceItemVO } from "@/api/user/configuration";
import { readPlacementConfig } from "@/core/config/PlacementConfigVO";
import { BaseConfigEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { list } from "@/core/record";
import { readStoredRecord } from "@/core/store/storedRecord";
import type { PageState } from "@/ui_kit/navigation/usePageState";

/** The parts of the tab 我的 that don't depend on the user: its configuration, and whether amounts are shown. */
export class MyTabPageState implements PageState {
  showAmounts = true;
  banners: EntranceItemVO[] = [];
  /** Whether users can apply to become accredited investors (合格投资者). */
  showQualifiedInvestorRow = false;

  readonly life = new Lifetime();

  constructor() {
    observed(this, { autoBind: true });
    this.readConfiguration();
  }

  start(): void {
    this.life.on(BaseConfigEvent, this.readConfiguration);
  }

  toggleAmounts(): void {
    this.showAmounts = !this.showAmounts;
  }

  private readConfiguration(): void {
    this.banners = readStoredRecord("qlo_baseConfig_myBanner", list(EntranceItemVO)) ?? [];
    this.showQualifiedInvestorRow = readPlacementConfig()?.mainPageJump === true;
  }
}
