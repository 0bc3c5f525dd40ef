import { withData } from "@/core/net/BaseApi";
import { integer, list, type RecordOf, real, record, text, truth } from "@/core/record";
import { get, post } from "./userCentre";

export const WatchFundVO = record({
  code: text,
  name: text,
  fundType: integer,
  secondaryFundType: integer,
  riskLevel: integer,
  cashFundCode: truth,
  value: real,
  change: real,
  yearChange: real,
  navDate: text,
  nav: real,
  labels: list(text).or([]),
  weekChange: real,
  monthChange: real,
  threeMonthChange: real,
  sixMonthChange: real,
  threeYearChange: real,
  fiveYearChange: real,
  ytdChange: real,
  fromStartChange: real,
  sevenDayAnnualYield: real,
  dailyYieldBp: real,
  fundStatus: text,
  purchasable: truth,
  subscribable: truth,
  investPlanable: truth,
  redeemable: truth,
  convertible: truth,
  userHolding: truth,
  updating: truth,
  updateTime: text,
});
export type WatchFundVO = RecordOf<typeof WatchFundVO>;

const WatchListData = record({
  category: text,
  updateDate: text,
  userWatchList: list(WatchFundVO).leftOut(),
  version: integer,
  hideRealtimeNav: truth,
});

/** The user's watch list on the back-end. `conflict` means that an upload was refused, because this list is newer. */
export type WatchListVO = RecordOf<typeof WatchListData> & { conflict: boolean };

/** A fund of the phone's watch list. */
interface WatchListEntry {
  code?: string;
  /** In milliseconds since the epoch. */
  createTime?: number;
}

const CATEGORY = "_fund";
const OUTDATED = "A0820";

const watchListReply = withData<WatchListVO>({
  fromEnvelope: ({ code, data }) => ({ ...WatchListData.read(data), conflict: code === OUTDATED }),
});

export const watchListApi = {
  getWatchList: () => get("/retail/watchList", watchListReply, { category: CATEGORY }),

  /** `version` is one more than that of the back-end's list on which the phone's list is based. */
  updateWatchList: (funds: WatchListEntry[], version: number) =>
    post(
      "/retail/watchlist/update",
      watchListReply,
      { category: CATEGORY, version, watchItems: funds.map(buildWatchItem) },
      { successCodes: [OUTDATED] },
    ),
};

function buildWatchItem({ code, createTime }: WatchListEntry) {
  return { code, createTime };
}
