import { envelopeReply, recordReply, withData } from "@/core/net/BaseApi";
import { InfosecConfigVO } from "@/core/net/nativeRoute";
import {
  Field,
  integer,
  isJsonObject,
  jsonObject,
  list,
  nested,
  type RecordOf,
  type RecordType,
  real,
  record,
  text,
  truth,
} from "@/core/record";
import { get, post } from "./userCentre";

const texts = list(text);

/** Returns a field for a list of texts. A value of another type is read as `none`. */
function looseTexts<T>(none: T): Field<string[] | T> {
  return new Field<string[] | T>(
    (value) => (Array.isArray(value) ? texts.read(value) : none),
    (value) => value,
  );
}

/** An icon or a banner that opens a page. */
export const EntranceItemVO = record({
  name: text,
  url: text,
  actionType: text,
  imgUrl: text.or(""),
  imgUnLoginUrl: text.or(""),
  imgLoginUrl: text.or(""),
  showDateBegin: text,
  showDateEnd: text,
  routerMap: looseTexts(undefined),
  /** Versions of the app that don't show this entry. */
  notShowVersion: looseTexts<string[]>([]).or([]),
});
export type EntranceItemVO = RecordOf<typeof EntranceItemVO>;

export const EntranceListVO = record({ description: text, list: list(EntranceItemVO).or([]) });
export type EntranceListVO = RecordOf<typeof EntranceListVO>;

/** A fund and its return, for one page of the advert on the first tab. */
export const AdSlotItemVO = record({
  title: text.or(""),
  btnStr: text.or("立即查看"),
  fundCode: text.or(""),
  fundName: text.or(""),
  changeName: text.or(""),
  /** The period of `change`, such as "1y". */
  changeType: text.or(""),
  bgImgUrl: text,
  change: real.or(0),
});
export type AdSlotItemVO = RecordOf<typeof AdSlotItemVO>;

export const ConfigTabVO = record({
  taId: text,
  tabName: text,
  tabImage: text,
  tabActivityType: text,
  tabUrl: text,
  tabsubscript: text,
  ignoringVersion: text,
});
export type ConfigTabVO = RecordOf<typeof ConfigTabVO>;

export const KeyModuleGroupVO = record({ keyTitle: text, tabsList: list(ConfigTabVO).leftOut() });
export type KeyModuleGroupVO = RecordOf<typeof KeyModuleGroupVO>;

export const KeyModulesConfigVO = record({
  mainFollowTabObject: list(KeyModuleGroupVO).or([]),
  baseSplit: integer,
});
export type KeyModulesConfigVO = RecordOf<typeof KeyModulesConfigVO>;

export const FloatIconVO = record({
  isShow: truth.or(false),
  iconUrl: text.or(""),
  jumpUrl: text.or(""),
  beginTime: text.or(""),
  endTime: text.or(""),
});
export type FloatIconVO = RecordOf<typeof FloatIconVO>;

export const DiscoverTabsVO = record({ tabsName: text.or("") });
export type DiscoverTabsVO = RecordOf<typeof DiscoverTabsVO>;

export const GoalWinConfigVO = record({ showUrl: text, myDetailIsShow: truth.or(false) });
export type GoalWinConfigVO = RecordOf<typeof GoalWinConfigVO>;

/** Which pages the entries for "all funds" open. */
export const TotalFundsConfigVO = record({
  jumpWebViewHome: truth.or(false),
  jumpWebViewOther: truth.or(false),
  jumpUrlHome: text.or(""),
  jumpUrlOther: text.or(""),
});
export type TotalFundsConfigVO = RecordOf<typeof TotalFundsConfigVO>;

/**
 * Reads the list under `key` in a part of the configuration. The list is empty if the part is no object or lacks the
 * key.
 */
function itemsOfBlock<T>(key: string, item: RecordType<T>): Field<T[], never> {
  const items = list(item);
  return new Field<T[]>(
    (block) => (isJsonObject(block) && block[key] ? items.read(block[key]) : []),
    (value) => ({ [key]: items.write(value) }),
  ).or([]);
}

export const GlobalConfigVO = record({
  splashVideoConfig: jsonObject,
  placementConfig: jsonObject,
  digitalYuanGrayMobiles: texts,
  supportDigialYuan: truth.or(false),
  grayMobiles: text.or(""),
  homeAdSlotItems: itemsOfBlock("list", AdSlotItemVO).from("attention_middle_home_ad_slot_app"),
  basicFinancialTabs: itemsOfBlock("jgList", ConfigTabVO).from("attention_middle_basic_financial_app"),
  homeBlock: nested(EntranceListVO).from("attention_middle_home_app"),
  discoverBlock: nested(EntranceListVO).from("attention_middle_discover_app"),
  myBlock: nested(EntranceListVO).from("attention_middle_my_app"),
  homeActivityLeftBlock: nested(EntranceListVO).from("attention_middle_home_activity_left_app"),
  homeActivityRightBlock: nested(EntranceListVO).from("attention_middle_home_activity_right_app"),
  discoverTabsName: nested(DiscoverTabsVO).from("attention_middle_discover_tabs_name_app"),
  homeFloat: nested(FloatIconVO).from("attention_middle_home_float_app"),
  totalFundsConfig: nested(TotalFundsConfigVO).from("attention_middle_totalfunds_url_app"),
  goalWin: nested(GoalWinConfigVO).from("GoalWinObj"),
  infosec: nested(InfosecConfigVO),
  keyModules: nested(KeyModulesConfigVO).from("attention_middle_keymodules_new_app"),
});
export type GlobalConfigVO = RecordOf<typeof GlobalConfigVO>;

const GLOBAL_CONFIG = "/third/app/globalConfig";

const homeBlocks = [
  "attention_middle_home_app",
  "attention_middle_home_activity_left_app",
  "attention_middle_home_activity_right_app",
  "attention_middle_discover_app",
  "attention_middle_my_app",
  "attention_middle_discover_tabs_name_app",
  "attention_middle_home_float_app",
  "attention_middle_totalfunds_url_app",
  "attention_middle_keymodules_new_app",
  "attention_middle_home_ad_slot_app",
  "attention_middle_basic_financial_app",
  "infosec",
];

const globalConfig = recordReply(GlobalConfigVO);

export const configurationApi = {
  /** Loads the parts of the configuration that the tabs need. */
  getHomeGlobalConfig: () =>
    get(`${GLOBAL_CONFIG}?${homeBlocks.map((name) => `keyList=${name}`).join("&")}`, globalConfig),

  getGlobalConfig: () => get(GLOBAL_CONFIG, globalConfig),

  /**
   * Makes the back-end load the JSON document at `address`. Completes with an envelope whose `data` is the document.
   */
  fetchRemoteJson: (address: string) =>
    post("/user/jsonConverter", withData(envelopeReply), { requestBody: address }, { message: "系统异常,请稍后重试" }),
};
