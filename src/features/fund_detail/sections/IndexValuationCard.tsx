import type { IndexValuePointVO } from "@/api/market/netValues";

/** How dear the index of a fund is, in its own history. */
export function IndexValuationCard(_: {
  /** None while it is loaded: the card keeps its height. One without a percentile between 0 and 1 is never given. */
  point: IndexValuePointVO | undefined;
}) {
  return null;
}
