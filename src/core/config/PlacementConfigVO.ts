import { integer, type RecordOf, record, text, truth } from "../record";
import { readStoredRecord } from "../store/storedRecord";
import { addressesOf } from "./addresses";

const PRODUCTION = 2;
const ESTIMATE_PERIOD = 60;

/** The cached block of the remote configuration that steers jumps, refresh periods and links into the app. */
export const PlacementConfigVO = record({
  mainPageJump: truth,
  /** Seconds between two reads of the estimates. */
  timerDuration: integer.or(ESTIMATE_PERIOD),
  universalLink: text.or(`${addressesOf(PRODUCTION).promotionSite}/`),
});
export type PlacementConfigVO = RecordOf<typeof PlacementConfigVO>;

export function readPlacementConfig(): PlacementConfigVO | undefined {
  return readStoredRecord("qlo_baseConfig_placement", PlacementConfigVO);
}

/** How long a page waits before it reads the estimates again, in milliseconds. */
export function estimateRefreshPeriod(): number {
  const { timerDuration = ESTIMATE_PERIOD } = readPlacementConfig() ?? {};
  return (timerDuration > 0 ? timerDuration : ESTIMATE_PERIOD) * 1000;
}
