/*
 * Checks the rules behind the footer's buttons without rendering them: when a fund can be bought
 * or sold, and what a tap on the watch button does. The functions are called directly, and their
 * effects are read from the toast, the dialog, the open pages and the stored lists.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { isBuyable, isSellable } from "@/api/market/tradeFlags";
import { watchListStore } from "@/api/watch_list";
import { SharedPrefsStore } from "@/core/store/appStores";
import { registerRecordAdapters } from "@/core/store/recordAdapters";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { logInAs } from "../../../../../tests/investor";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../../tests/screen";
import { sell } from "./trades";
import { toggleWatchList } from "./watchList";

const fund = { code: "000003", name: "岚石" };

beforeEach(() => pageStack.reset("HomePage", undefined));

/**
 * The cast allows a record with nothing but the trade flags and the amount held.
 */
function detail(flags: object, directHoldingAmount = 0): FundDetailVO {
  return { quotationData: { fundNavWithTrade: flags }, holdingData: { directHoldingAmount } } as FundDetailVO;
}

test("a new fund can be bought while it is issued, and only shares that were bought here can be sold", () => {
  // Either flag is enough: subscribable allows buying although purchasable is false. Selling
  // likewise accepts convertible alone, but needs an amount above 0.
  expect(isBuyable({ subscribable: true, purchasable: false })).toBe(true);
  expect(isBuyable({ purchasable: false })).toBe(false);
  expect(isSellable({ convertible: true }, 100)).toBe(true);
  expect(isSellable({ redeemable: true }, 0)).toBe(false);
  sell(fund, detail({ redeemable: false, convertible: false }, 100));
  expect(toastText()).toBe("该基金暂未开放转换/卖出");
});

test("the first fund that a logged-in user adds to the watch list finishes their reward task", async () => {
  registerRecordAdapters();
  await watchListStore.open();
  // Each entry is a task and its state. Finishing one turns u into d and moves it behind the open
  // tasks, as the expected list below shows.
  await SharedPrefsStore.saveTaskList(["添加自选funds|u", "定投|u"]);
  // A guest's first toggle adds the fund and the second removes it, both without a dialog. The
  // fund is therefore off the list again before the login, and the next toggle is an addition.
  for (const isWatched of [true, false]) {
    await toggleWatchList(fund);
    expect([watchListStore.contains(fund.code), dialogText()]).toEqual([isWatched, ""]);
  }
  await logInAs("13800000002");
  await watchListStore.refresh();
  await toggleWatchList(fund);
  expect(dialogText()).toContain("添加自选任务完成,恭喜您获得10沐可");
  expect(await SharedPrefsStore.readTaskList()).toEqual(["定投|u", "添加自选funds|d"]);
  pressInDialog("去看看");
  await vi.waitFor(() => expect(openPages()).toEqual(["HomePage", "WebViewPage"]));

  // The fund is removed and added once more: with the task already done, this addition brings no
  // dialog.
  await toggleWatchList(fund);
  expect(watchListStore.contains(fund.code)).toBe(false);
  await toggleWatchList(fund);
  expect([watchListStore.contains(fund.code), dialogText()]).toEqual([true, ""]);
});

test("a fund that the user holds stays on the watch list", async () => {
  await watchListStore.open();
  // The holding flag on the entry is what makes the toggle refuse the removal and show a toast
  // instead.
  await watchListStore.add({ ...fund, userHolding: true });
  await toggleWatchList(fund);
  expect([watchListStore.contains(fund.code), toastText()]).toEqual([true, "持仓基金不可删除"]);
});
