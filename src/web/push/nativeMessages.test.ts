import { beforeEach, expect, test, vi } from "vitest";
import { addresses } from "@/core/config/addresses";
import { eventBus } from "@/core/EventBus";
import { MessageStateEvent } from "@/core/events";
import { captchaAfter, formerCaptcha, giveUpCaptcha } from "@/core/net/captcha";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { openPages } from "../../../tests/screen";
import { handleCommonNativeMessage } from "./nativeMessages";

const events: object[] = [];
eventBus.onAny((event) => events.push(event));

beforeEach(async () => {
  await transferData.init();
  vi.useFakeTimers();
  sessionStore.clear();
  resetToPage("HomePage");
  await Promise.resolve();
  events.length = 0;
});

async function receive(event: Record<string, unknown>): Promise<void> {
  handleCommonNativeMessage({ replyMap: event });
  await vi.advanceTimersByTimeAsync(600);
}

const article = `${addresses.contentSite}/cms-app/#/ArticleShare?articleId=42&channelCode=P0700100`;
const plan = `${addresses.tradeSite}/#/mindDetail?code=000005&protocolNo=P1&tradeType=1`;

test.each([
  [{ ext_msg_type: "1", id: "42", title: "标题" }, "WebViewPage", { url: article, title: "标题" }],
  [{ ext_msg_type: "1", id: "42" }, "WebViewPage", { title: "文章详情" }],
  [{ ext_msg_type: "2", url: "https://a.example/" }, "WebViewPage", { url: "https://a.example/", title: "橙舟" }],
  [{ ext_msg_type: "2", url: "" }, undefined, undefined],
  [{ ext_msg_type: "3" }, "NewFundListPage", undefined],
  [{ ext_msg_type: "4", orderNo: "2026" }, "OrderDetailPage", { orderNo: "2026" }],
  [{ ext_msg_type: "5", code: "1", name: "n", protocolNo: "P", aipType: "2" }, "AipPlanDetailPage", { tradeType: 2 }],
  [{ ext_msg_type: "9", url: "https://a.example/" }, "WebViewPage", { url: "https://a.example/?fullscreen=true" }],
  [
    { ext_msg_type: "9", url: "https://a.example/?b=1" },
    "WebViewPage",
    { url: "https://a.example/?b=1&fullscreen=true" },
  ],
  [{ ext_msg_type: "13" }, "PersonalCenterPage", undefined],
  [{ ext_msg_type: "20", code: "000005", protocolNo: "P1" }, "WebViewPage", { url: plan }],
  [{ ext_msg_type: "0" }, undefined, undefined],
])("the push message %j opens %s", async (extra, page, args) => {
  await receive({ methodname: "goBackUMPushInfo", extra });
  expect(openPages()).toEqual(page ? ["HomePage", page] : ["HomePage"]);
  if (args) expect(pageStack.top?.args).toMatchObject(args);
  expect(events).toEqual([new MessageStateEvent(true)]);
});

test.each([
  { methodname: "goBackUMPushInfo" },
  { methodname: "goBackUMPushInfo", extra: { url: "https://a.example/" } },
  { methodname: "goBackUMPushInfo", extra: { ext_msg_type: "1", id: "4.2" } },
  { methodname: "goBackUMPushInfo", extra: { ext_msg_type: "5", aipType: "" } },
  { methodname: "offLineUMPushInfo", messageData: "no JSON" },
  { methodname: "toString" },
])("%j does nothing", async (event) => {
  await receive(event);
  expect(openPages()).toEqual(["HomePage"]);
  expect(events).toEqual([]);
});

test("a push message that has started the app opens its page once the user's record has loaded", async () => {
  await receive({ methodname: "offLineUMPushInfo", messageData: '{"extra":{"ext_msg_type":"7"}}' });
  expect(openPages()).toEqual(["HomePage"]);
  sessionStore.setUser(UserInfoVO.read({ uid: 1 }));
  await vi.advanceTimersByTimeAsync(2_000);
  expect(openPages()).toEqual(["HomePage", "RiskQuestionnairePage"]);
});

test.each([
  ['{"ticket":"t","randstr":"r"}', "t|r"],
  ['{"ticket":"terror_1001","randstr":"r"}', ""],
  ['{"ticket":"t","randstr":""}', ""],
  ["", ""],
])("the captcha's result %s gives the ticket %j", async (jsonBody, ticket) => {
  const captcha = captchaAfter(formerCaptcha());
  await receive({ methodname: "getWebTicket", jsonBody });
  expect(captcha.ticket).toBe(ticket);
  giveUpCaptcha();
});
