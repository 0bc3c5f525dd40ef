/*
 * Describes the simulated funds as plain data: the established ones in `catalogue` and the new
 * ones in `issues`. For `catalogue`, `portfolios` expands short entries into full portfolios by
 * adding the name's prefix and ending and the group's kind and share classes, and `highEndPlan`
 * prepares such entries for plans with codes of their own. `issues` is written out in full, with
 * days relative to the reset. The order of `catalogue` is part of the data, because funds without
 * their own code are numbered by it.
 */
import { pensionFundCode } from "../../../src/core/config/specialFunds";
import type { Day } from "../calendar";
import type { FundKind, HighEnd, Sector } from "../world/Fund";

/** A fund with its share classes. Each class is a fund of its own with its own code. */
export interface Portfolio {
  name: string;
  /**
   * Decides what a fund is measured against: `peersOf` compares funds of equal kind, and
   * `referenceIndex` chooses the index by it. Groups with different name endings but the same
   * kind, such as the three of kind `index`, are ranked together.
   */
  kind: FundKind;
  /**
   * One letter for each share class, so "AC" stands for two funds. Include A, as the entries here
   * do: `peersOf` counts class A alone, so a portfolio without it would be missing from averages
   * and ranks.
   */
  classes: string;
  /**
   * `valuationOf` derives a fund's price-earnings ratios from the market level of its sector. The
   * index that a fund is compared with follows from `kind` instead.
   */
  sector?: Sector;
  /**
   * Needs the form YYYY-MM-DD with leading zeros, since days are compared as strings. An early day
   * also makes the fund a peer over longer periods, because `peersOf` leaves out funds that began
   * after the period's start.
   */
  establishedOn?: Day;
  /**
   * A digit as text. Besides the high-end plans, the funds named for periodic opening (定期开放) have
   * 9, which means closed.
   */
  status?: "5" | "6" | "9";
  /** How many days each purchase must be held. */
  holdingDays?: number;
  /** Whether shares that aren't sold when the holding days end must be held for the same time again. */
  rolling?: boolean;
  /** Whether the fund pays a dividend every January, if it has earned enough. */
  distributes?: boolean;
  /**
   * The place of the current price-earnings ratio among the simulated ones, as a fraction above 0
   * and up to 1. `valuationOf` picks the ratio at that place: with 1,001 ratios, 0.17 gives
   * ceil(170.17) - 1 = 170, the 171st smallest, so `perPercent` is 0.1708 if no ratios are equal.
   * Without a value it takes the latest ratio.
   */
  valuation?: number;
  highEnd?: HighEnd;
  /** Fund codes by share class. Funds without such a code are numbered in the order of the catalogue. */
  codes?: Record<string, string>;
}

/**
 * A name without prefix and ending, then what differs from the group. A name alone takes the
 * group's kind and classes and leaves the optional fields unset.
 */
type Entry = [name: string, more?: Partial<Portfolio>];

/**
 * `more` is spread last, so an entry can replace what the group sets: the fund with `classes:
 * "ACY"` overrides the group's "AC" and gives its Y class a code through `codes`. Prefix and
 * ending go around the entry's name, so 禾润 becomes 岚石禾润货币.
 */
function portfolios(kind: FundKind, ending: string, classes: string, entries: Entry[]): Portfolio[] {
  return entries.map(([name, more]) => ({ name: `岚石${name}${ending}`, kind, classes, ...more }));
}

/**
 * Inserting, moving or removing a portfolio in the middle can shift the codes of later funds that
 * have none of their own, and article ids contain those codes.
 */
export const catalogue: Portfolio[] = [
  // These funds must stay first, because their numbers are the codes that the app uses for the cash account.
  ...portfolios("money", "货币", "AE", [["禾润", { establishedOn: "2016-01-20" }]]),
  ...portfolios("mixed", "混合", "AC", [
    ["创新成长", { sector: "technology", establishedOn: "2016-05-18" }],
    ["消费精选", { sector: "consumer", establishedOn: "2016-09-07" }],
    ["医药健康", { sector: "health", establishedOn: "2017-03-22" }],
    ["价值领航", { establishedOn: "2016-03-16", distributes: true }],
    ["智造先锋", { sector: "industry" }],
    ["科技前沿", { sector: "technology" }],
    ["品质生活", { sector: "consumer" }],
    ["绿色能源", { sector: "industry" }],
    ["核心资产", { sector: "broad" }],
    ["红利优选", { distributes: true }],
    ["均衡配置"],
    ["数字经济", { sector: "technology" }],
    ["先进制造", { sector: "industry" }],
    ["内需增长", { sector: "consumer" }],
    ["生命科学", { sector: "health" }],
    ["稳进回报", { distributes: true }],
    ["新兴产业", { sector: "technology" }],
    ["质量优选", { sector: "broad" }],
    ["逆向策略"],
    ["金融地产", { sector: "finance" }],
    ["远见成长", { sector: "broad" }],
    ["碳中和主题", { sector: "industry" }],
    ["智能汽车", { sector: "industry" }],
    ["港股通精选", { sector: "hongKong" }],
    ["三年持有期", { sector: "broad", holdingDays: 1095 }],
    ["匠心优选一年持有期", { sector: "broad", holdingDays: 365 }],
    ["睿选成长", { sector: "technology", status: "5" }],
    ["长期价值两年定期开放", { status: "9" }],
    ["产业趋势", { sector: "industry" }],
    ["周期优选", { sector: "energy" }],
    ["新经济", { sector: "technology" }],
    ["成长动力", { sector: "broad" }],
    ["消费服务", { sector: "consumer" }],
    ["行业轮动"],
    ["蓝筹价值", { distributes: true }],
    ["战略新兴产业", { sector: "technology" }],
    ["品牌优势", { sector: "consumer" }],
    ["创新医药", { sector: "health" }],
  ]),
  ...portfolios("stocks", "股票", "AC", [
    ["优势企业", { establishedOn: "2016-11-23" }],
    ["医疗创新", { sector: "health" }],
    ["信息产业", { sector: "technology" }],
    ["消费升级", { sector: "consumer" }],
    ["高端装备", { sector: "industry" }],
    ["龙头精选"],
    ["中小盘成长", { sector: "technology" }],
  ]),
  ...portfolios("index", "联接", "AC", [
    ["沪深300ETF", { establishedOn: "2017-06-14", valuation: 0.34 }],
    ["中证500ETF", { sector: "industry", establishedOn: "2017-09-20", valuation: 0.52 }],
    ["中证1000ETF", { sector: "technology" }],
    ["创业板ETF", { sector: "technology", valuation: 0.66 }],
    ["科创50ETF", { sector: "technology", valuation: 0.78 }],
    ["中证红利ETF", { distributes: true }],
    ["上证50ETF", { sector: "finance" }],
  ]),
  ...portfolios("index", "指数", "AC", [
    ["中证主要消费", { sector: "consumer" }],
    ["中证医疗", { sector: "health", valuation: 0.17 }],
    ["中证全指半导体", { sector: "technology" }],
    ["中证新能源", { sector: "industry" }],
    ["中证银行", { sector: "finance", valuation: 0.08 }],
    ["证券公司", { sector: "finance" }],
    ["中证军工", { sector: "industry" }],
    ["人工智能主题", { sector: "technology" }],
    ["中证A500"],
    ["央企创新驱动"],
    ["恒生科技", { sector: "hongKong" }],
    ["中证有色金属", { sector: "energy" }],
    ["中证光伏产业", { sector: "industry" }],
    ["中证食品饮料", { sector: "consumer", valuation: 0.39 }],
    ["中证创新药产业", { sector: "health" }],
    ["国证芯片", { sector: "technology", valuation: 0.94 }],
    ["中证基建工程", { sector: "finance" }],
    ["中证软件服务", { sector: "technology" }],
    ["中证传媒", { sector: "consumer" }],
  ]),
  ...portfolios("index", "指数增强", "AC", [["沪深300"], ["中证500", { sector: "industry" }]]),
  ...portfolios("pureBond", "债券", "AC", [
    ["稳健增利", { establishedOn: "2016-04-20", distributes: true }],
    ["安心纯债", { establishedOn: "2017-01-11" }],
    ["信用精选", { distributes: true }],
    ["季季享", { distributes: true }],
    ["裕丰纯债"],
    ["裕泽利率债"],
    ["中高等级信用债"],
    ["鑫享一年定期开放", { status: "9", distributes: true }],
    ["鑫瑞三个月定期开放", { status: "9" }],
    ["泰和纯债"],
    ["聚利纯债", { distributes: true }],
    ["锦程纯债"],
    ["恒瑞六个月定期开放", { status: "9" }],
    ["润泽利率债"],
    ["景泰纯债"],
    ["丰和信用债"],
  ]),
  ...portfolios("shortBond", "债券", "AC", [
    ["短债", { establishedOn: "2018-08-22" }],
    ["中短债"],
    ["安益30天滚动持有短债", { holdingDays: 30, rolling: true }],
    ["安益60天滚动持有短债", { holdingDays: 60, rolling: true }],
    ["安益90天滚动持有中短债", { holdingDays: 90, rolling: true }],
  ]),
  ...portfolios("shortBond", "", "AC", [["中证同业存单AAA指数7天持有期", { holdingDays: 7 }]]),
  ...portfolios("mixedBond", "债券", "AC", [
    ["双利", { establishedOn: "2016-07-27" }],
    ["增强收益", { distributes: true }],
    ["可转债精选"],
    ["添利六个月持有期", { holdingDays: 180 }],
    ["悦享回报"],
    ["丰盈增强"],
    ["瑞祥添利"],
    ["聚鑫", { distributes: true }],
  ]),
  ...portfolios("bondIndex", "指数", "AC", [["中债1-3年国开行债券"], ["中债3-5年政策性金融债"], ["0-5年地方政府债"]]),
  ...portfolios("cautious", "混合", "AC", [
    ["安盈回报", { establishedOn: "2017-11-15" }],
    ["稳健添益"],
    ["睿丰六个月持有期", { holdingDays: 180 }],
    ["睿泽一年持有期", { holdingDays: 365 }],
    ["招享平衡"],
    ["恒益稳健"],
    ["瑞安平衡"],
    ["鑫福一年持有期", { holdingDays: 365 }],
    ["康宁稳进"],
  ]),
  ...portfolios("money", "货币", "AB", [
    ["现金宝", { establishedOn: "2016-03-02" }],
    ["天天利", { establishedOn: "2016-10-12" }],
    ["活期通"],
    ["日日盈"],
    ["交易型"],
  ]),
  ...portfolios("fundOfFunds", "混合(FOF)", "AC", [
    ["智选配置"],
    ["稳健养老目标一年持有期", { holdingDays: 365, classes: "ACY", codes: { Y: pensionFundCode } }],
    ["平衡养老目标三年持有期", { holdingDays: 1095 }],
    ["养老目标日期2035三年持有期", { holdingDays: 1095 }],
    ["养老目标日期2045五年持有期", { holdingDays: 1825 }],
    ["全球精选配置"],
    ["进取优选六个月持有期", { holdingDays: 180 }],
  ]),
  ...portfolios("quantitative", "混合", "AC", [["量化对冲策略"], ["多策略绝对收益", { status: "6" }]]),
  ...portfolios("commodity", "联接", "AC", [["黄金ETF"], ["能源化工期货ETF", { sector: "energy" }]]),
  ...portfolios("overseasStocks", "(QDII)", "AC", [
    ["纳斯达克100指数", { status: "5" }],
    ["标普500指数"],
    ["全球科技互联网股票"],
    ["恒生指数", { sector: "hongKong" }],
  ]),
  ...portfolios("overseasMixed", "混合(QDII)", "AC", [["亚洲机会"], ["大中华精选"]]),
  ...portfolios("overseasOther", "(QDII)", "AC", [["全球油气能源"], ["全球房地产", { sector: "america" }]]),
  ...portfolios("overseasBonds", "债券(QDII)", "AC", [["全球美元债"], ["亚洲美元债", { status: "5" }]]),
  ...portfolios("highEnd", "集合资产管理计划", "A", [
    highEndPlan("远山1号", "LS8001", "2021-09-15", { from: 1_000_000, opens: "每季度开放", strategy: "混合类" }),
    highEndPlan("稳舟固收增强3号", "LS8002", "2022-06-08", {
      from: 300_000,
      opens: "每月开放",
      strategy: "固定收益类",
    }),
    highEndPlan("量化对冲2号", "LS8003", "2023-03-22", { from: 1_000_000, opens: "每月开放", strategy: "混合类" }),
  ]),
];

/** Creates a high-end product. Its status is 9 (closed), because an adviser arranges purchases on its opening days. */
function highEndPlan(name: string, code: string, establishedOn: Day, highEnd: HighEnd): Entry {
  // The fixed code makes these plans independent of their place in the catalogue. Keep it at six
  // characters, as in LS8001, because `findArticle` takes the first six characters of an article
  // id as the fund's code.
  return [name, { codes: { A: code }, establishedOn, highEnd, status: "9" }];
}

/** New funds. `from` and `to` are the first and last day of their subscription, counted in days from the reset. */
export const issues: (Portfolio & { from: number; to: number; idea: string; hasAdvert?: true })[] = [
  {
    name: "岚石机器人产业混合",
    kind: "mixed",
    classes: "AC",
    sector: "industry",
    from: -5,
    to: 9,
    hasAdvert: true,
    idea: "聚焦人形机器人与工业自动化产业链，从零部件国产替代和整机放量两条线索中寻找成长确定性更高的公司。",
  },
  {
    name: "岚石稳享增利债券",
    kind: "mixedBond",
    classes: "AC",
    from: -9,
    to: 4,
    idea: "以中高等级信用债打底，用不超过两成的仓位参与红利资产和可转债，力求在控制回撤的同时增厚收益。",
  },
  {
    name: "岚石中证机器人指数",
    kind: "index",
    classes: "AC",
    sector: "technology",
    from: 4,
    to: 18,
    hasAdvert: true,
    idea: "跟踪机器人产业代表性公司，一键布局智能制造长期趋势，费率低、持仓透明。",
  },
  {
    name: "岚石启航平衡养老目标三年持有期混合(FOF)",
    kind: "fundOfFunds",
    classes: "A",
    holdingDays: 1095,
    from: 11,
    to: 32,
    idea: "以三年持有期陪伴养老资金穿越波动，动态平衡股票、债券和海外资产。",
  },
];
