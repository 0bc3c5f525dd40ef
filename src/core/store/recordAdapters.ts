import { database } from "./Database";
import { recordAdapter, type StoredRecord } from "./recordAdapter";

/**
 * The app never writes records of the types 1 and 2. Their adapters are registered so that a box that contains such
 * records can be read.
 */
const ElevenFieldRecordAdapter = recordAdapter(1, {
  field0: "integer",
  field1: "text",
  field2: "text",
  field3: "truth",
  field4: "truth",
  field5: "text",
  field6: "text",
  field7: "text",
  field8: "integer",
  field9: "truth",
  field10: "text",
});

const TwelveFieldRecordAdapter = recordAdapter(2, {
  field0: "text",
  field1: "text",
  field2: "text",
  field3: "text",
  field4: "text",
  field5: "truth",
  field6: "text",
  field7: "truth",
  field8: "text",
  field9: "text",
  field10: "text",
  field11: "text",
});

export const SearchHistoryRecordAdapter = recordAdapter(0, {
  code: "text",
  name: "text",
  fundTypeCode: "integer",
  type: "text",
  label: "text",
  purchasable: "truth",
  subscribable: "truth",
  investPlanable: "truth",
  redeemable: "truth",
  convertible: "truth",
  time: "integer",
  owner: "integer",
});
export type SearchHistoryRecord = ReturnType<typeof SearchHistoryRecordAdapter.read>;

export const TokenRecordAdapter = recordAdapter(5, { accessToken: "text" });
export type TokenRecord = StoredRecord<{ accessToken: "text" }>;

export const AppUtilsRecordAdapter = recordAdapter(3, {
  firstSplash: "truth",
  firstLogin: "truth",
  loginUserNames: "text",
});

/** Market figures, which belong to the stored format but are left empty: the app loads them whenever it shows them. */
const figuresOfMarket = {
  type: "text",
  fundTypeCode: "integer",
  value: "real",
  change: "real",
  label: "text",
  labels: "texts",
  navDate: "text",
  nav: "real",
  weekChange: "real",
  monthChange: "real",
  threeMonthChange: "real",
  sixMonthChange: "real",
  yearChange: "real",
  threeYearChange: "real",
  fiveYearChange: "real",
  ytdChange: "real",
  fromStartChange: "real",
} as const;

const watchListFields = {
  code: "text",
  name: "text",
  ...figuresOfMarket,
  field19: "truth",
  createTime: "number",
  userHolding: "truth",
} as const;

export const WatchListBoxRecordAdapter = recordAdapter(10, watchListFields);
export type WatchListItem = Omit<StoredRecord<typeof watchListFields>, keyof typeof figuresOfMarket>;

const keptFields = Object.keys(watchListFields).filter((name) => !(name in figuresOfMarket)) as (keyof WatchListItem)[];

/** Returns only those fields of a fund that the watch list stores. */
export function watchListItemOf(fund: WatchListItem): WatchListItem {
  return Object.fromEntries(keptFields.filter((name) => name in fund).map((name) => [name, fund[name]]));
}

export function registerRecordAdapters(): void {
  database.registerAdapter(ElevenFieldRecordAdapter);
  database.registerAdapter(TwelveFieldRecordAdapter);
  database.registerAdapter(TokenRecordAdapter);
  database.registerAdapter(SearchHistoryRecordAdapter);
  database.registerAdapter(WatchListBoxRecordAdapter);
  database.registerAdapter(AppUtilsRecordAdapter);
}
