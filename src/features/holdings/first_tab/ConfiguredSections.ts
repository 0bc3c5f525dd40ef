import { makeAutoObservable, observableRef } from "mobx";
import { AdSlotItemVO, EntranceItemVO, FloatIconVO } from "@/api/user/configuration";
import { list } from "@/core/record";
import { readStoredRecord } from "@/core/store/storedRecord";

/** What the remote configuration puts on the first tab, as the phone keeps it. */
export class ConfiguredSections {
  banners: EntranceItemVO[] = [];
  adSlots: AdSlotItemVO[] = [];
  floatIcon: FloatIconVO | undefined = undefined;

  constructor() {
    this.read();
    makeAutoObservable(
      this,
      { banners: observableRef, adSlots: observableRef, floatIcon: observableRef },
      { autoBind: true },
    );
  }

  /** Only banners go with their configuration; the others stay until there are new ones. */
  read(): void {
    this.banners = readStoredRecord("qlo_baseConfig_homeTabBanner", list(EntranceItemVO)) ?? [];
    this.adSlots = readStoredRecord("qlo_baseConfig_homeTab_adSlot_Fund", list(AdSlotItemVO)) ?? this.adSlots;
    this.floatIcon = readStoredRecord("qlo_baseConfig_home_float", FloatIconVO) ?? this.floatIcon;
  }

  /** Until the configuration is read again. */
  closeFloatIcon(): void {
    this.floatIcon = undefined;
  }
}
