import { AdSlotItemVO, EntranceItemVO, FloatIconVO } from "@/api/user/configuration";
import { observed } from "@/core/observed";
import { list } from "@/core/record";
import { readStoredRecord } from "@/core/store/storedRecord";

/** Whether the user has closed the floating icon. It then stays closed until the app is started again. */
let hasClosedFloatIcon = false;

/** The parts of the first tab that come from the remote configuration, as stored on the phone. */
export class ConfiguredSections {
  banners: EntranceItemVO[] = [];
  adSlots: AdSlotItemVO[] = [];
  floatIcon: FloatIconVO | undefined = undefined;

  constructor() {
    this.read();
    observed(this, { autoBind: true });
  }

  /** Reads the stored configuration again. Parts that are missing there stay as they are, but banners disappear. */
  read(): void {
    this.banners = readStoredRecord("qlo_baseConfig_homeTabBanner", list(EntranceItemVO)) ?? [];
    this.adSlots = readStoredRecord("qlo_baseConfig_homeTab_adSlot_Fund", list(AdSlotItemVO)) ?? this.adSlots;
    if (!hasClosedFloatIcon)
      this.floatIcon = readStoredRecord("qlo_baseConfig_home_float", FloatIconVO) ?? this.floatIcon;
  }

  closeFloatIcon(): void {
    hasClosedFloatIcon = true;
    this.floatIcon = undefined;
  }
}
