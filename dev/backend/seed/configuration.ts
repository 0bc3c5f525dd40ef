import { addDays, today } from "../calendar";
import { fundNamed } from "../funds/funds";
import { createFunds } from "./funds";

const PICTURES = "/files/user/home";
const TRADE = "/sites/trade/#";
const ACTIVITY = "/sites/activity/funds-activity/#";

/** Users with holdings see `tallPicture` on the first tab, because their holdings cover a part of the banner. */
function banner(
  name: string,
  picture: string,
  target: { url: string; actionType?: string; routerMap?: string[] },
  tallPicture = picture,
) {
  return {
    name,
    actionType: "url",
    ...target,
    imgUrl: `${PICTURES}/${picture}.svg`,
    imgUnLoginUrl: `${PICTURES}/${picture}.svg`,
    imgLoginUrl: `${PICTURES}/${tallPicture}.svg`,
    showDateBegin: `${addDays(today(), -30)} 00:00:00`,
    showDateEnd: `${addDays(today(), 180)} 00:00:00`,
    notShowVersion: [],
  };
}

const savingPlan = banner("定投，让时间替你努力", "saving-plan", { url: `${ACTIVITY}/AipCourse` }, "saving-plan-tall");

function adSlot(title: string, fundName: string, picture: string, [changeType, changeName]: [string, string]) {
  return {
    title,
    fundCode: codeOf(fundName),
    fundName,
    changeType,
    changeName,
    bgImgUrl: `${PICTURES}/${picture}.svg`,
  };
}

function codeOf(fundName: string): string {
  return fundNamed(createFunds(), fundName).code;
}

/** Returns an entry of a grid, such as that on the first tab. Entries whose name the app doesn't know open `url`. */
function entry(taId: string, tabName: string, icon: string, url = "", tabsubscript = "") {
  return {
    taId,
    tabName,
    tabImage: `${PICTURES}/entries/${icon}.svg`,
    tabActivityType: "1",
    tabUrl: url,
    tabsubscript,
    ignoringVersion: "",
  };
}

/** Returns the blocks of the global configuration. Most of them are for the home tabs. */
export function initialConfiguration(): Record<string, unknown> {
  return {
    infosec: { useAppClient: true, showCommunityTab: true, urlsString: "" },
    placementConfig: { mainPageJump: false, timerDuration: 60 },
    supportDigialYuan: true,
    digitalYuanGrayMobiles: ["13800000001"],
    grayMobiles: "",
    GoalWinObj: { myDetailIsShow: true, showUrl: "/sites/trade/#/GoalWin" },
    attention_middle_home_app: {
      description: "首页轮播",
      list: [
        banner("长期投资，从容出发", "long-term", { url: `${ACTIVITY}/LongTerm` }, "long-term-tall"),
        savingPlan,
        banner(
          "价值领航，稳中求进",
          "value",
          {
            actionType: "activity",
            url: "FundDetailPage",
            routerMap: [codeOf("岚石价值领航混合A"), "岚石价值领航混合A"],
          },
          "value-tall",
        ),
      ],
    },
    attention_middle_discover_app: { description: "理财轮播", list: [savingPlan] },
    attention_middle_my_app: {
      description: "我的轮播",
      list: [
        banner("邀请好友，共享沐可", "invite-strip", { url: "/sites/activity/retail-wuzo-h5/#/index" }),
        banner("风险测评，每年更新", "risk-strip", { url: `${ACTIVITY}/RiskCourse` }),
      ],
    },
    attention_middle_discover_tabs_name_app: { tabsName: "理财" },
    attention_middle_home_float_app: {
      isShow: true,
      iconUrl: `${PICTURES}/float.svg`,
      jumpUrl: `${ACTIVITY}/Welcome`,
      beginTime: `${addDays(today(), -30)} 00:00:00`,
      endTime: `${addDays(today(), 180)} 00:00:00`,
    },
    attention_middle_totalfunds_url_app: {
      jumpWebViewHome: false,
      jumpWebViewOther: false,
      jumpUrlHome: "FundList",
      jumpUrlOther: "FundList",
    },
    attention_middle_keymodules_new_app: {
      baseSplit: 5,
      mainFollowTabObject: [
        {
          keyTitle: "常用",
          tabsList: [
            entry("1", "全部基金", "funds"),
            entry("2", "我的自选", "watch-list"),
            entry("3", "泉钱袋充值", "cash", `${TRADE}/spareCash`),
            entry("4", "大拿选基", "experts", "", `${PICTURES}/entries/badge-new.svg`),
            entry("5", "高端理财", "premium"),
            entry("6", "活动中心", "activities"),
            entry("7", "收益明细", "earnings"),
            entry("8", "交易流水", "records"),
            entry("9", "遇到问题", "help"),
          ],
        },
        {
          keyTitle: "更多服务",
          tabsList: [
            entry("10", "目标投资", "goal", `${TRADE}/GoalWin`),
            entry("11", "养老专区", "pension", `${TRADE}/Pension`),
          ],
        },
      ],
    },
    attention_middle_home_ad_slot_app: {
      list: [
        adSlot("稳健之选", "岚石稳健增利债券A", "slot-steady", ["1y", "近一年涨跌幅"]),
        adSlot("成长之选", "岚石创新成长混合A", "slot-growth", ["3y", "近三年涨跌幅"]),
      ],
    },
    attention_middle_basic_financial_app: {
      jgList: [
        entry("21", "活期理财", "cash", `${TRADE}/spareCash`),
        entry("22", "稳健债基", "goal", `${TRADE}/Bonds`),
      ],
    },
    splashVideoConfig: {
      videoList: [
        { title: "如何完成实名认证开户", url: "/files/user/videos/opening.mp4" },
        { title: "第一次买基金怎么操作", url: "/files/user/videos/purchase.mp4" },
        { title: "定投计划如何设置和修改", url: "/files/user/videos/saving-plan.mp4" },
      ],
    },
  };
}
