/*
 * Tests the state of the dividend page without rendering it. The requests go to a simulated
 * server, `world`, whose replies a test can replace, while dialogs, toasts and the page stack are
 * read through helpers. The tests cover which method is marked, how a change is sent, and what
 * happens when a reply fails or gets lost.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { DividendType } from "@/api/trade/dividends";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../../tests/investor";
import { passCaptcha } from "../../../../../tests/phone";
import { dialogText, openPages, pressInDialog, toastText, typeCode } from "../../../../../tests/screen";
import { loadSheets } from "../../../../../tests/typedPassword";
import { success, worldAt } from "../../../../../tests/world";
import { DividendMethodPageState } from "./DividendMethodPageState";

const world = worldAt(location.origin);
const { cash, reinvested } = DividendType;
const FUND = "000003";

beforeAll(loadSheets);

beforeEach(async () => {
  await world.reset();
  await logInAs("13800000001");
  pageStack.reset("HomePage", undefined);
});

/**
 * Pushes a real page, so that closing it can be seen in the stack. Loading begins with `start`,
 * not in the constructor, and isn't awaited here: a test can act before the reply is there.
 */
function open(args: { dividendTypeCode?: string; modifiable?: boolean } = {}): DividendMethodPageState {
  const given = { code: FUND, modifiable: true, ...args };
  const state = new DividendMethodPageState(pageStack.push("DividendMethodPage", given), given);
  state.start();
  return state;
}

const loaded = (state: DividendMethodPageState) => vi.waitFor(() => expect(state.info.status).toBe("loaded"));

// A listed dividend outweighs the code from the arguments, and the first one counts: in the fourth
// row, type 1 wins over the code "0" and over the second entry. An entry without a type means
// reinvested, even with the code "1". With an empty list the code decides, and "abc" falls back to
// cash.
test.each([
  ["1", [], cash],
  ["0", [], reinvested],
  ["abc", [], cash],
  ["0", [{ afterDividendType: 1 }, { afterDividendType: 0 }], cash],
  ["1", [{}], reinvested],
])("with the code %s and the reply %j, method %i is marked", async (dividendTypeCode, dividends, choice) => {
  await world.reply({ path: "/trade/dividend", body: success({ dividends, totalStatus: 1 }) });
  const state = open({ dividendTypeCode });
  await loaded(state);
  expect(state.choice).toBe(choice);
});

test("a confirmed change is sent once and closes the page, and no other is possible until it is processed", async () => {
  const state = open();
  // Marked before the reply has arrived, to show that loading doesn't overwrite the user's choice.
  state.mark(reinvested);
  await loaded(state);
  expect(state.choice).toBe(reinvested);
  state.submit();
  await vi.waitFor(() => expect(dialogText()).toContain("修改分红方式为“红利再投资”"));
  pressInDialog("确定");
  await typeCode("246810");
  await vi.waitFor(() => expect(openPages()).toEqual(["HomePage"]));
  expect(toastText()).toBe("分红方式已修改");
  // Comparing the whole list also proves that there was no second request.
  expect((await world.requests("/trade/modifyDividend")).map(({ body }) => body)).toEqual([
    expect.objectContaining({ code: FUND, dividendType: 0 }),
  ]);

  const later = open();
  await loaded(later);
  expect(later.notice).toContain("确认中");
  later.submit();
  // Can be checked at once: with a total status of 0, `submit` returns before it has waited for
  // anything.
  expect(dialogText()).toBe("");
});

test("after a change whose reply was lost, the page shows what has become of it", async () => {
  const state = open();
  await loaded(state);
  state.mark(reinvested);
  state.submit();
  await vi.waitFor(() => expect(dialogText()).toContain("修改分红方式"));
  // The server carries out the change, but its reply is dropped. The outcome is then `unknown`, so
  // the page stays open and loads the methods again, which brings the notice.
  await world.reply({ path: "/trade/modifyDividend", dropReply: true });
  pressInDialog("确定");
  await typeCode("246810");
  await vi.waitFor(() => expect(state.notice).toContain("确认中"));
  expect(openPages()).toEqual(["HomePage", "DividendMethodPage"]);
});

test("if the current method couldn't be loaded, the button loads it, also after a captcha", async () => {
  await world.reply({ path: "/trade/dividend", status: 502 });
  const state = open();
  await vi.waitFor(() => expect(state.info.status).toBe("failed"));
  pressInDialog("我知道了");
  // The second load is answered with a demand for a captcha. Once that is passed, the load must go
  // on by itself and lead to the confirmation.
  await world.reply({ path: "/trade/dividend", body: { code: "A0302" } });
  state.submit();
  await passCaptcha();
  await vi.waitFor(() => expect(dialogText()).toContain("修改分红方式为“现金分红”"));
  pressInDialog("取消");
});

test("no method can be marked if the fund doesn't allow a change", () => {
  const state = open({ modifiable: false });
  // Toast and choice are checked synchronously. Nothing is loaded or marked yet, so the choice is
  // the fallback, cash.
  state.mark(reinvested);
  expect(toastText()).toBe("此基金暂不支持修改分红方式");
  expect(state.choice).toBe(cash);
});
