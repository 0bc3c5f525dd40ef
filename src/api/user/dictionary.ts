import { recordReply } from "@/core/net/BaseApi";
import { list, type RecordOf, record, text, truth } from "@/core/record";
import { get } from "./userCentre";

/** A code with the text that is shown for it. */
export const DictionaryItemVO = record({ index: text, label: text });
export type DictionaryItemVO = RecordOf<typeof DictionaryItemVO>;

export const DictionaryVO = record({
  certificateTypes: list(DictionaryItemVO).leftOut(),
  nationalities: list(DictionaryItemVO).leftOut(),
  taxesType: list(DictionaryItemVO).leftOut(),
  shareMinFundTitle: text,
  greyScreenSwitch: truth,
});
export type DictionaryVO = RecordOf<typeof DictionaryVO>;

const areaFields = { areaLevel: text, code: text, name: text };

export const CountyVO = record(areaFields);
export type CountyVO = RecordOf<typeof CountyVO>;

export const CityVO = record({ ...areaFields, counties: list(CountyVO).leftOut() });
export type CityVO = RecordOf<typeof CityVO>;

export const ProvinceVO = record({ ...areaFields, cities: list(CityVO).leftOut() });
export type ProvinceVO = RecordOf<typeof ProvinceVO>;

export const AreaTreeVO = record({ provinces: list(ProvinceVO).leftOut() });
export type AreaTreeVO = RecordOf<typeof AreaTreeVO>;

export const dictionaryApi = {
  getDictionary: () => get("/user/dictionary", recordReply(DictionaryVO)),

  getAreaInfo: () => get("/user/areaInfo", recordReply(AreaTreeVO)),
};
