import { AdSlotItemVO, EntranceItemVO, FloatIconVO } from "@/api/user/configuration";
import { observed } from "@/core/observed";
import { list } from "@/core/record";
import { readStoredRecord } from "@/core/store/storedRecord";

/** The user has closed the activity's icon: it stays away until the next start, whichever page or tab begins anew. */
let hasClosedFloatIcon = false;

/** What the remote configuration puts on the first tab, as the phone keeps it. */
export class ConfiguredSections {
  banners: EntranceItemVO[] = [];
  adSlots: AdSlotItemVO[] = [];
  floatIcon: FloatIconVO | undefined = undefined;

  constructor() {
    this.read();
    observed(this, { autoBind: true });
  }

  /** Only banners go with their configuration; the others stay until there are new ones. */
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
