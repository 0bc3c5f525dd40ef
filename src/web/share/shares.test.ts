/*
 * Calls the sharing functions directly and checks what they ask of the simulated phone, whose
 * recorded requests the tests read back. The functions for web pages get JSON text, as a page
 * would post it. The session store is shared by the tests and emptied before each one, so a test
 * that needs a user logs in first.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { addresses } from "@/core/config/addresses";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { phone } from "../../../tests/phone";
import { toastText } from "../../../tests/screen";
import type { Caller } from "../bridge/Caller";
import { contactAdviser } from "../bridge/openers";
import { decorateUrl } from "../page/pageAddress";
import { drawPicture } from "./drawPicture";
import { pictureAddress } from "./imageData";
import { inviteLink } from "./nativeShares";
import { openMiniProgram, shareImageFromWeb, shareLinkFromWeb, shareMiniProgramFromWeb } from "./webShares";

const caller = {} as Caller;
/**
 * Reads the list at the moment of the call. The result is `undefined` if nothing was sent, which
 * holds only while the list starts empty.
 */
const lastRequest = () => phone().requests.at(-1);

beforeEach(() => sessionStore.clear());

function logIn(): void {
  sessionStore.setToken("token");
  sessionStore.setUser(UserInfoVO.read({ uid: 10001 }));
}

describe("a mini program shared by a page", () => {
  const card = {
    title: "标题",
    content: "说明",
    path: "trade/#/FundDetail?code=000001",
    image: "data:image/png;base64,AA==",
  };
  // The card's path is joined to the trade site's address and encoded as a whole. Its own "?" and
  // "=" become %3F and %3D, so `code` can't be taken for a parameter beside `channel` and `src`.
  const site = "https%3A%2F%2Fm.lanshifund.example%2Ftrade%2F%23%2FFundDetail%3Fcode%3D000001";
  const path = `/pages/index/index?channel=P0100100&src=${site}`;

  test.each([
    ["logged out", () => {}, path],
    ["logged in", logIn, `${path}&shareUid=10001`],
  ])("opens that page if the user is %s", (_, prepare, expected) => {
    prepare();
    shareMiniProgramFromWeb(caller, JSON.stringify(card), undefined);
    expect(lastRequest()?.requestList?.slice(0, 3)).toEqual(["标题", "说明", expected]);
    expect(lastRequest()?.requestList?.[4]).toBe("AA==");
  });

  test("needs a picture", () => {
    shareMiniProgramFromWeb(caller, JSON.stringify({ ...card, image: null }), undefined);
    expect(lastRequest()).toBeUndefined();
  });
});

// The prefix of a data address is cut off, and plain base64 passes unchanged. "group" has no share
// target, so nothing is sent.
test.each([
  ["friend", "data:image/png;base64,AA==", ["AA==", "shareWeChat"]],
  ["moment", "AA==", ["AA==", "shareWeChatMoments"]],
  ["group", "AA==", undefined],
])("a picture for a %s", (type, imageData, sent) => {
  shareImageFromWeb(caller, JSON.stringify({ type, imageData }), undefined);
  expect(lastRequest()?.requestList).toEqual(sent);
});

test("an address that a page shares doesn't contain the login", () => {
  logIn();
  const shared = decorateUrl(addresses.tradeSite, { width: 375, height: 812 }, 47);
  const text = JSON.stringify({ type: "friend", title: shared, content: shared, description: shared, link: shared });
  shareLinkFromWeb(caller, text, undefined);
  shareMiniProgramFromWeb(caller, JSON.stringify({ ...JSON.parse(text), path: shared, image: "" }), undefined);
  openMiniProgram(`/pages/index/index?src=${encodeURIComponent(shared)}`);
  contactAdviser({ adviser: shared });
  const requests = phone().requests.slice(-4);
  // Proves that each of the four calls has sent its request. Without this, the search below could
  // succeed on an empty list.
  expect(requests.map(({ methodName }) => methodName)).toEqual([
    "goLinkInvite",
    "goLinkInviteUMMin",
    "goLinkJumpUMMin",
    "goLinkJumpWXKF",
  ]);
  // `logIn` stores the word "token" as the token itself, so this finds the value as well as a
  // parameter of that name.
  expect(JSON.stringify(requests)).not.toMatch(/qlo_app|token/);
});

test("a toast appears if no picture can be made for sharing", async () => {
  expect(await drawPicture(null)).toBeUndefined();
  expect(toastText()).toBe("图片生成失败，请稍后重试");
});

test("an invitation link contains the user who sends it", () => {
  const site = "https://m.lanshifund.example/activity/retail-wuzo-h5/#/inviteRegiste";
  expect(inviteLink("P1")).toBe(`${site}?inviteCode=P1`);
  logIn();
  expect(inviteLink("P1")).toBe(`${site}?channel=10001&inviteCode=P1`);
});

// The second picture has 10 characters, so "==" fills it up to 12, a multiple of four.
test.each([
  ["data:image/jpeg;base64,QUJDRA==", "QUJDRA=="],
  ["QUJDREVGRw", "QUJDREVGRw=="],
])("a poster's picture %s becomes a complete data address", (image, data) => {
  expect(pictureAddress(image)).toBe(`data:image/png;base64,${data}`);
});
