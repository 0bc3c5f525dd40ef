import { beforeEach, describe, expect, test, vi } from "vitest";
import { SystemMessageVO } from "@/api/user/messages";
import { addresses } from "@/core/config/addresses";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { investorAtHome } from "../../../../tests/investor";
import { openPages, toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { MessageCenterPageState } from "./MessageCenterPageState";
import { MessageListPageState } from "./MessageListPageState";
import { hasAction, openerOf } from "./messageTargets";

const world = worldAt(location.origin);

beforeEach(() => investorAtHome(world));

const article = `${addresses.contentSite}/cms-app/#/ArticleShare?articleId=42&channelCode=P0700100`;
const goal = `${addresses.tradeSite}/#/mindDetail?code=000005&protocolNo=P1&tradeType=1`;
const url = "https://a.example/";
const [content, longContent] = ["字".repeat(100), "字".repeat(101)];

test.each<[object, page?: string, args?: object]>([
  [{ messageType: "1", params: { id: "0042", title: "标题" } }, "WebViewPage", { url: article, title: "标题" }],
  [{ messageType: "1", params: { id: "42" } }, "WebViewPage", { title: "文章详情" }],
  [{ messageType: "1", messageContent: longContent }],
  [{ messageType: "2", msgActionType: "url", messageTitle: "活动", params: { url } }, "WebViewPage", { title: "活动" }],
  [{ messageType: "2", messageContent: content, params: { url } }],
  [{ messageType: "2", messageContent: longContent, params: { url } }, "MessageDetailPage"],
  [{ messageType: "3" }, "NewFundListPage"],
  [{ messageType: "4", params: { orderNo: "2026" } }, "OrderDetailPage", { orderNo: "2026" }],
  [{ messageType: "5", params: { code: "1", aipType: "2" } }, "AipPlanDetailPage", { code: "1", tradeType: 2 }],
  [{ messageType: "6" }, "IdCardReuploadPage"],
  [{ messageType: "7" }, "RiskQuestionnairePage"],
  [{ messageType: "8", messageContent: "请更换头像" }, "PersonalCenterPage"],
  [{ messageType: "8", messageContent: "欢迎" }, "MessageDetailPage"],
  [{ messageType: "9", params: { url } }, "WebViewPage", { url: `${url}?fullscreen=true`, title: "橙舟" }],
  [{ messageType: "13" }, "PersonalCenterPage"],
  [{ messageType: "20", params: { code: "000005", protocolNo: "P1" } }, "WebViewPage", { url: goal }],
  [{ messageType: "0", messageContent: content }],
  [{ messageContent: longContent }, "MessageDetailPage"],
])("the message %j opens %s", (message, page, args) => {
  openerOf(SystemMessageVO.read(message))?.();
  expect(openPages()).toEqual(page ? ["HomePage", page] : ["HomePage"]);
  if (args) expect(pageStack.top?.args).toMatchObject(args);
});

test("only messages that ask the user to do something have a button", () => {
  const types = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9", "13", "20"];
  const withButton = types.filter((messageType) => hasAction(SystemMessageVO.read({ messageType })));
  expect(withButton).toEqual(["1", "3", "4", "5", "6", "7", "8"]);
});

describe("the list of a group", () => {
  const messages = (...ids: number[]) => success(ids.map((id) => ({ messageId: String(id), messageTitle: `${id}` })));
  const reply = (body: object) => world.reply({ path: "/retail/inbox/listSystemMessage", body });
  const firstPage = Array.from({ length: 20 }, (_, index) => 100 - index);

  async function openList() {
    await reply(messages(...firstPage));
    const { messages: list } = new MessageListPageState("3");
    await list.refresh();
    return list;
  }

  test("loads a failed page again, and shows no message twice", async () => {
    const list = await openList();
    await reply({ code: "E1", msg: "系统繁忙" });
    await list.loadMore();
    expect([list.ending, list.rows.length]).toEqual(["failed", 20]);
    // A new message has moved the last message of the first page to the second page.
    await reply(messages(81, 80, 79));
    await list.loadMore();
    expect(list.rows.map(({ messageId }) => messageId).slice(18)).toEqual(["82", "81", "80", "79"]);
    expect(list.ending).toBe("end");
    const asked = await world.requests("/retail/inbox/listSystemMessage");
    expect(asked.map(({ query }) => query.pageNum)).toEqual(["1", "2", "2"]);
  });

  test("keeps its messages if a reload returns none", async () => {
    const list = await openList();
    await reply(messages());
    await list.refresh();
    expect(list.rows.length).toBe(20);
  });
});

describe("the message centre", () => {
  async function openCentre(newest: object[]) {
    await world.reply({ path: "/retail/inbox/listNewestMessage", body: success(newest) });
    const state = new MessageCenterPageState();
    state.start();
    await vi.waitFor(() => expect(state.newest.value).toBeDefined());
    return state;
  }

  test("takes the names of the community's groups from the reply, and counts opened groups as read", async () => {
    const state = await openCentre([
      { typeCode: "3", typeName: "交易提醒", unreadMsgCount: 4 },
      { typeCode: "11", typeName: "新粉丝", unreadMsgCount: 5 },
      { typeCode: "1", typeName: "系统通知" },
    ]);
    const entries = () => state.communityEntries.map(({ name, unread }) => [name, unread]);
    expect(entries()).toEqual([
      ["点赞", 0],
      ["新粉丝", 5],
      ["评论", 0],
    ]);
    expect(state.groups.map((group) => [group.typeCode, state.unreadOf(group)])).toEqual([
      ["3", 4],
      ["1", 0],
    ]);
    const [, followers] = state.communityEntries;
    const [trades] = state.groups;
    if (followers) state.openCommunityList(followers);
    expect(pageStack.top?.args).toMatchObject({ url: `${addresses.communitySite}communityMsgList?messageType=11` });
    if (trades) state.openGroup(trades);
    expect(pageStack.top?.args).toEqual({ msgType: "3", title: "交易提醒" });
    expect(entries()[1]).toEqual(["新粉丝", 0]);
    expect(trades && state.unreadOf(trades)).toBe(0);
  });

  test("shows a toast if there are no messages", async () => {
    const state = await openCentre([]);
    await vi.waitFor(() => expect(toastText()).toBe("未查询到消息"));
    expect([state.communityEntries, state.groups]).toEqual([[], []]);
  });
});
