import { listReply, recordReply } from "@/core/net/BaseApi";
import { Field, integer, list, type RecordOf, real, record, text, truth } from "@/core/record";
import { timeStamp } from "@/core/time";
import { FundSeriesVO } from "../trade/series";
import { get } from "./marketService";

/** The time in China as "2026-01-05 08:03:09", of milliseconds since the epoch. */
const moment = new Field<string>(
  (value) => timeStamp(new Date(integer.read(value))),
  (value) => value,
);
/** The time in China as "01-05 08:03". */
const shortMoment = new Field<string>((value) => moment.read(value).slice(5, 16), moment.write);

/** How a fund's net value probably moves during the day. */
export const NavEstimateLineVO = record({
  estimatedNav: real,
  estimatedDateShort: shortMoment.from("estimatedDate"),
  estimatedDateFull: moment.from("estimatedDate"),
  /** In per cent. */
  estimatedChange: real,
  /** Whether there is more to come today. */
  estimatedNavUpdatable: truth,
  /** The first holds the estimates, one a minute. */
  seriesList: list(FundSeriesVO),
});
export type NavEstimateLineVO = RecordOf<typeof NavEstimateLineVO>;

/** With two decimals; 0 for what is no number. */
const percent = new Field<number>(
  (value) => (typeof value === "number" ? Number(value.toFixed(2)) : 0),
  (value) => value,
);

/** How often who bought at any time would have earned something after the time that the name says. */
export const ProfitChanceVO = record({ name: text, percent: percent.or(0) });
export type ProfitChanceVO = RecordOf<typeof ProfitChanceVO>;

export const estimatesApi = {
  getNavEstimateLine: (productCode: string) =>
    get("/market/fund/navEstimateLineChart", recordReply(NavEstimateLineVO), { productCode }),

  getProfitChance: (productCode: string) =>
    get("/market/fund/profitChance", listReply(ProfitChanceVO), { productCode }),
};
