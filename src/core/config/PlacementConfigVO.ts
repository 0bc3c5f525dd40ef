import { integer, type RecordOf, record, text, truth } from "../record";
import { readStoredRecord } from "../store/storedRecord";
import { addressesOf } from "./addresses";

const PRODUCTION = 2;
const ESTIMATE_PERIOD = 60;

/** The "placement" part of the remote configuration, as stored on the phone. */
export const PlacementConfigVO = record({
  /** Whether the tab 我的 has a row for accredited investors. */
  mainPageJump: truth,
  /** In seconds. How often estimated net values are reloaded. */
  timerDuration: integer.or(ESTIMATE_PERIOD),
  universalLink: text.or(`${addressesOf(PRODUCTION).promotionSite}/`),
});
export type PlacementConfigVO = RecordOf<typeof PlacementConfigVO>;

export function readPlacementConfig(): PlacementConfigVO | undefined {
  return readStoredRecord("qlo_baseConfig_placement", PlacementConfigVO);
}

/** Returns how often pages reload estimated net values, in milliseconds. */
export function estimateRefreshPeriod(): number {
  const { timerDuration = ESTIMATE_PERIOD } = readPlacementConfig() ?? {};
  return (timerDuration > 0 ? timerDuration : ESTIMATE_PERIOD) * 1000;
}
