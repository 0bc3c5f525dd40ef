/*
 * Checks the market operations through a simulated back-end that records requests and gives
 * prepared replies. One table compares what each operation sends, the next two feed it unusual
 * replies and expect either a tidied record or a rejection. The last test needs no request: it
 * reads and writes a record directly.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { success, worldAt } from "../../../tests/world";
import { FundDetailVO } from "./fundDetail";
import { MarketApi } from "./MarketApi";

const world = worldAt(location.origin);

// Two rows below use the path `/market/news/productNews`, and the test looks at the first request
// for its path. Without the reset, the row for all funds could find the request that named a fund.
beforeEach(() => world.reset());

/**
 * What is sent by operations whose only parameter is the fund's code.
 */
const codes = { productCode: "000003" };

// A row's path lacks the prefix `/api`, which the test adds. Query values are expected as texts,
// since an address holds nothing else: page 2 becomes "2" and `false` becomes "false". Lists are
// joined by commas, and an empty list is still sent, as an empty text.
test.each<[string, () => Promise<unknown>, method: string, path: string, sent: object]>([
  [
    "getAllFunds",
    () => MarketApi.getAllFunds(["9", "0"], [], ["1"], false),
    "GET",
    "/market/fund/all",
    { fundStatusList: "9,0", riskLevelList: "", periodTypeList: "1", investPlanable: "false" },
  ],
  [
    "getFundNavs",
    () => MarketApi.getFundNavs(["000003", "000002"]),
    "GET",
    "/market/fund/listNavs",
    { productCodes: "000003,000002" },
  ],
  [
    "searchFunds",
    () => MarketApi.searchFunds("成长 & A"),
    "GET",
    "/market/search",
    { keyword: "成长 & A", searchType: "0", pageNum: "1", pageSize: "20" },
  ],
  ["getFundDetail", () => MarketApi.getFundDetail("000003"), "GET", "/market/fund/detail", codes],
  ["getFundOverview", () => MarketApi.getFundOverview("000003"), "GET", "/market/fund/overview", codes],
  ["getTradingRules", () => MarketApi.getTradingRules("000003"), "GET", "/market/tradingRules", codes],
  [
    "getNavHistory",
    () => MarketApi.getNavHistory("000003", 2),
    "GET",
    "/market/fund/historyNetWorth",
    { ...codes, pageNum: "2", pageSize: "50" },
  ],
  ["getStageGains", () => MarketApi.getStageGains("000003"), "GET", "/market/fund/fundStageGain", codes],
  [
    "getFundProfits",
    () => MarketApi.getFundProfits("000002", "3m"),
    "GET",
    "/market/fund/profits",
    { productCode: "000002", periodType: "3m" },
  ],
  [
    "getFundYields",
    () => MarketApi.getFundYields("000002", "whole"),
    "GET",
    "/market/fund/yields",
    { productCode: "000002", periodType: "whole" },
  ],
  ["getIndexValue", () => MarketApi.getIndexValue("000003"), "GET", "/market/fund/indexValue", codes],
  [
    "getNavEstimateLine",
    () => MarketApi.getNavEstimateLine("000003"),
    "GET",
    "/market/fund/navEstimateLineChart",
    codes,
  ],
  ["getProfitChance", () => MarketApi.getProfitChance("000003"), "GET", "/market/fund/profitChance", codes],
  ["getNewIssuedFunds", () => MarketApi.getNewIssuedFunds(), "GET", "/market/fund/newIssued", {}],
  ["getNewFundDetail", () => MarketApi.getNewFundDetail("000003"), "GET", "/market/fund/newIssuedDetail", codes],
  ["getFollowHome", () => MarketApi.getFollowHome(), "GET", "/market/follow/home", {}],
  ["getProductNews", () => MarketApi.getProductNews("000003"), "POST", "/market/news/productNews", codes],
  ["getProductNews of all funds", () => MarketApi.getProductNews(), "POST", "/market/news/productNews", {}],
  ["getBeginPage", () => MarketApi.getBeginPage(), "GET", "/config/deploy/beginPage", {}],
  [
    "getAppVersion",
    () => MarketApi.getAppVersion("ANDROID", "230"),
    "GET",
    "/config/version/queryVersion",
    { platFormEnum: "ANDROID", version: "230" },
  ],
])("%s sends its request and reads the reply", async (_, call, method, path, sent) => {
  // No reply is prepared here, so the simulated back-end's own reply has to fit the operation's
  // record.
  await expect(call()).resolves.toBeDefined();
  const [request] = await world.requests(path);
  expect(request).toMatchObject({ method, path: `/api${path}` });
  // `toEqual` also fails on a surplus parameter, so a new one must be added to its row. The match
  // above compares just method and path.
  expect(method === "GET" ? request?.query : request?.body).toEqual(sent);
});

describe("odd replies", () => {
  // The path is the end of the full one, and `data` is the content without its envelope. Some rows
  // show a rule of the record: `fundTypeCode` is taken from `fundType`, so the 9 that was sent
  // gives way to 3, and `createTime` is dropped because it belongs to the app alone. The number 12
  // becomes "12.0" as a percentage but "12" as a rank, while the text "0.50" stays as it is.
  test.each<[string, path: string, data: unknown, call: () => Promise<unknown>, result: unknown]>([
    [
      "a fund's type is read from the key fundType",
      "/fund/all",
      { totalFundList: [{ fundType: 3, fundTypeCode: 9, value: 1, createTime: 5 }] },
      () => MarketApi.getAllFunds([], [], [], true),
      { totalFundList: [{ fundType: 3, fundTypeCode: 3, value: 1, labels: [] }] },
    ],
    [
      "codes as numbers become texts",
      "/listNavs",
      [{ secondaryFundType: 12, labels: null }],
      () => MarketApi.getFundNavs(["1"]),
      [{ secondaryFundType: "12" }],
    ],
    [
      "an article without an id or with an unreadable date keeps its other fields",
      "/productNews",
      {
        newsInfoList: [
          { title: "一", postDate: "昨天" },
          { articleId: 1024, postDate: "2026-01-05 08:30:00" },
        ],
      },
      () => MarketApi.getProductNews(),
      {
        newsInfoList: [
          { title: "一", postDate: "昨天" },
          { articleId: "1024", postDate: "2026-01-05 08:30:00", postTime: new Date(2026, 0, 5, 8, 30).getTime() },
        ],
      },
    ],
    [
      "percentages come as texts or numbers",
      "/fund/detail",
      { stockPercent: 12, fundPercent: "0.50", quotationData: {}, forumInfo: { boardId: 0 } },
      () => MarketApi.getFundDetail("1"),
      {
        stockPercent: "12.0",
        fundPercent: "0.50",
        quotationData: { leftValue: 0 },
        forumInfo: { boardId: 0, hasUpdated: false },
      },
    ],
    [
      "ranks as numbers become texts, a missing change stays missing",
      "/fundStageGain",
      [{ stage: "近一周", rank: 12, total: "3400" }],
      () => MarketApi.getStageGains("1"),
      [{ stage: "近一周", rank: "12", total: "3400" }],
    ],
    [
      "chances of profit are rounded, and 0 if they are no numbers",
      "/profitChance",
      [{ percent: 33.333333 }, { percent: 45 }, { percent: "50" }, {}],
      () => MarketApi.getProfitChance("1"),
      [{ percent: 33.33 }, { percent: 45 }, { percent: 0 }, { percent: 0 }],
    ],
    [
      "the time of an estimate is read as a long and a short text",
      "/navEstimateLineChart",
      { estimatedDate: new Date(2026, 2, 4, 9, 5, 6).getTime(), estimatedNav: 1 },
      () => MarketApi.getNavEstimateLine("1"),
      { estimatedNav: 1, estimatedDateShort: "03-04 09:05", estimatedDateFull: "2026-03-04 09:05:06" },
    ],
    [
      "a version without a build number",
      "/queryVersion",
      {},
      () => MarketApi.getAppVersion("IOS", "1"),
      { buildNumber: "0" },
    ],
    ["no adverts", "/beginPage", [], () => MarketApi.getBeginPage(), []],
  ])("%s", async (_, path, data, call, result) => {
    await world.reply({ path, body: success(data) });
    // `toEqual` treats a field that is undefined like a missing one, so a row lists just the
    // fields that got a value.
    await expect(call()).resolves.toEqual(result);
  });

  // Here `body` is the whole reply with its envelope. The first row has the code of a success but
  // no data, so the call rejects with the market service's general message. The last row shows
  // that a default covers a missing value, not a wrong type: `leftValue` is 0 if absent, but the
  // text "1" makes the whole reply fail.
  test.each<[string, body: unknown, failure: object]>([
    ["success without data", success(null), { code: "00000", message: "网络异常,请稍后重试" }],
    ["a list instead of a record", success([]), { code: "-10000" }],
    ["a text instead of a number", success({ quotationData: { leftValue: "1" } }), { code: "-10000" }],
  ])("%s is a failure", async (_, body, failure) => {
    await world.reply({ path: "/fund/detail", body });
    // Compares the listed properties alone, so the message for "-10000" is left open.
    await expect(MarketApi.getFundDetail("1")).rejects.toMatchObject(failure);
  });
});

test("unwritten fields are left out when a fund's record is written", () => {
  const detail = FundDetailVO.read({ forumInfo: { boardId: 1 }, supportEstimate: true, topStocks: [], labels: ["一"] });
  const json = FundDetailVO.write(detail);
  // A text that was never read, `createDate`, is written as null, whereas an empty list stays an
  // empty list.
  expect(json).toMatchObject({ labels: ["一"], topStocks: [], createDate: null });
  // Both fields had values when read, so they are missing here because they are declared
  // `unwritten`, not because they were empty.
  expect(json).not.toHaveProperty("forumInfo");
  expect(json).not.toHaveProperty("supportEstimate");
});
