/*
 * Sends requests as the web pages do, through `fetch`, and checks that the amounts of different
 * endpoints agree. Each test gets its request function from `as`, which first stores a session and
 * then unwraps the replies. The tests share one world, which is reset before each of them, so a
 * test can change accounts, wallets or collected articles without cleaning up.
 */
import { beforeEach, expect, test } from "vitest";
import { setClocks } from "../../../../tests/clock";
import { worldAt } from "../../../../tests/world";

const world = worldAt(location.origin);

interface Sum {
  amount: number;
  /**
   * Only finished records count towards the balance. A record that is still under way may have no
   * amount at all.
   */
  isDone: boolean;
}

beforeEach(() => world.reset());

/** Returns a function that sends a user's requests as a web page does. `line` is the end of the mobile number. */
async function as(line: number) {
  const token = `session-of-${line}`;
  // The session has to exist before the first request is sent. It maps the token to user number
  // 10000 + `line`, so `as(15)` speaks for user 10015.
  await world.change({ sessions: { [token]: 10_000 + line } });
  return async (path: string, body?: object) => {
    const headers = { "Content-Type": "application/json", Authorization: token };
    // A call without a body becomes a GET, so a POST that needs no data still has to pass `{}`.
    const init = { method: body ? "POST" : "GET", headers, body: body && JSON.stringify(body) };
    const reply = await fetch(`${location.origin}/api${path}`, init);
    const { code, msg, data } = (await reply.json()) as { code: string; msg: string; data: never };
    // A refusal is recognised by its code in the JSON reply. Its message becomes the error's text,
    // which `rejects.toThrow` compares.
    if (code !== "00000") throw new Error(msg);
    return data;
  };
}

/**
 * The thousands separators have to go first, because `Number("1,234.50")` is NaN.
 */
const yuan = (text: string) => Number(text.replaceAll(",", ""));
/**
 * Floating-point sums leave tiny remainders, such as 0.1 + 0.2 = 0.30000000000000004, so the sum
 * is rounded to cents before `toBe` compares it.
 */
const total = (amounts: number[]) => Number(amounts.reduce((sum, amount) => sum + amount, 0).toFixed(2));

test.each([1, 15, 23])("every web page shows the same amounts for investor %i, to the cent", async (line) => {
  const ask = await as(line);
  const summaryOf = (group: string) =>
    ask(`/holding/userHoldingSummary?withHoldingFundInfoList=true&fundGroup=${group}`) as Promise<{
      userHoldingData: { totalHolding: string; totalProfit: string };
      holdingFundInfoList: { holdingAssets: string }[];
      accreditedFundInfoList: { holdingAssets: string }[];
      groupItems: { fundGroup: string; holdingAssets?: number }[];
    }>;
  const all = await summaryOf("0");
  const totalHolding = yuan(all.userHoldingData.totalHolding);
  // A group without positions has no `holdingAssets` and counts as 0.
  expect(total(all.groupItems.map(({ holdingAssets = 0 }) => holdingAssets))).toBe(totalHolding);
  for (const { fundGroup, holdingAssets = 0 } of all.groupItems) {
    // Each group is requested again on its own. The sum of its funds and its own total both have
    // to give the amount that the reply for all groups showed.
    const { userHoldingData, holdingFundInfoList, accreditedFundInfoList } = await summaryOf(fundGroup);
    const funds = [...holdingFundInfoList, ...accreditedFundInfoList];
    expect(total(funds.map((fund) => yuan(fund.holdingAssets)))).toBe(holdingAssets);
    expect(yuan(userHoldingData.totalHolding)).toBe(holdingAssets);
  }

  const { balance, totalProfit, records } = (await ask("/site/cashAccount")) as {
    balance: number;
    totalProfit: number;
    records: Sum[];
  };
  expect(balance).toBe(all.groupItems.find(({ fundGroup }) => fundGroup === "1")?.holdingAssets);
  // Profit and finished records together have to explain the whole balance, so money that leaves
  // the account must be a negative amount.
  expect(total([totalProfit, ...records.filter(({ isDone }) => isDone).map(({ amount }) => amount)])).toBe(balance);

  // The list has to cover every year in which the investors earned something, or the sum falls
  // short of the total profit.
  const years = ["2023", "2024", "2025", "2026"];
  const earnings = await Promise.all(
    years.map((year) => ask(`/site/earnings?period=${year}`) as Promise<{ profit: number }>),
  );
  expect(total(earnings.map(({ profit }) => profit))).toBe(yuan(all.userHoldingData.totalProfit));
});

test("the shares of a running goal plan can't be sold", async () => {
  const ask = await as(1);
  const [goal] = (await ask("/site/goals")) as { code: string; protocolNo: string; value: number }[];
  const sale = { code: goal?.code };
  const { redeemTradeApplyVO } = (await ask("/trade/applyRedeemConvert", sale)) as {
    redeemTradeApplyVO: { fundChannels: object[] };
  };
  // The plan's shares keep their full value in the form, but none of them is usable.
  expect(redeemTradeApplyVO.fundChannels).toEqual([
    expect.objectContaining({
      holdAssets: goal?.value,
      usableShare: 0,
      smartAip: { protocolNo: goal?.protocolNo, smartAipIsNotStop: true },
    }),
  ]);
});

test("the money of an upgraded cash account arrives on the next trading day, and its amount is unknown before", async () => {
  const ask = await as(22);
  await ask("/site/upgradeCashAccount", {});
  const account = () => ask("/site/cashAccount") as Promise<{ balance: number; records: Partial<Sum>[] }>;
  const underWay = (await account()).records;
  // The accepted upgrade shows as one unfinished record, whose amount is missing rather than 0.
  expect(underWay.map(({ amount, isDone }) => [amount, isDone])).toEqual([[undefined, false]]);
  // Only the clock moves. The upgrade settles without a further request.
  setClocks("2026-03-19T10:30:00+08:00");
  const { balance, records } = await account();
  expect(balance).toBeGreaterThan(12_000);
  expect(records[0]?.amount).toBeGreaterThan(12_000);
  await expect(ask("/site/upgradeCashAccount", {})).rejects.toThrow("无需升级");
});

test("a digital-yuan wallet is bound for an investor, and others can open a fund account with it", async () => {
  const ask = await as(20);
  await ask("/site/wallet", {});
  const { payments } = (await ask("/user/payment/binded")) as { payments: object[] };
  expect(payments).toContainEqual(expect.objectContaining({ bankSerial: "BW01" }));

  const newcomer = await as(2);
  // This user has no fund account yet, so `applySerialNo` carries the proof of the card over to
  // the account opening, which then binds the wallet as the only card.
  const { bankCardNo, bankMobile, applySerialNo } = (await newcomer("/site/wallet", {})) as Record<string, string>;
  const details = { custName: "陈新禾", certificateNo: "900101199603180043", expireDate: "20360630", passwd: "246810" };
  await newcomer("/user/client/open", { ...details, bankCardNo, bankMobile, applySerialNo });
  expect(await newcomer("/user/payment/binded")).toMatchObject({ payments: [{ bankSerial: "BW01" }] });
});

test("an article can be collected and removed again", async () => {
  const ask = await as(1);
  const collected = async () =>
    ((await ask("/retail/myCollect/listMyCollect")) as { articlId: string }[]).map(({ articlId }) => articlId);
  const before = await collected();
  const articleId = "00000324301";
  await ask("/site/collectArticle", { articleId, isCollected: true });
  // The newest article comes first, and removing it restores the earlier list in the same order.
  expect(await collected()).toEqual([articleId, ...before]);
  expect(await ask(`/site/article?articleId=${articleId}`)).toMatchObject({ isCollected: true });
  await ask("/site/collectArticle", { articleId, isCollected: false });
  expect(await collected()).toEqual(before);
});
