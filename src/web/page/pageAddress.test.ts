import { beforeEach, expect, test } from "vitest";
import { addresses, addressesOf } from "@/core/config/addresses";
import { AppVersionInfo } from "@/core/device/identity";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isOwnSite, originsOfSites } from "../ownSites";
import { decorateUrl, userAgent, withoutAddedParameters, withoutSecrets } from "./pageAddress";

const screen = { width: 375, height: 812 };
const app = "from=qlo_app&source=APP&env=4&appbarHeight=47&appMaxHeight=812.0&appVersion=2.3.0&build=230";
const own = `${addresses.tradeSite}/#/FundList`;

beforeEach(async () => {
  await AppVersionInfo.load();
  sessionStore.clear();
});

test.each([
  ["https://m.lanshifund.example/trade/#/FundList", true],
  ["https://app.lanshifund.example", true],
  ["http://m.lanshifund.example/trade/", false],
  ["https://m.lanshifund.example:8443/trade/", false],
  ["https://m.lanshifund.example.evil.example/", false],
  ["https://m.lanshifund.example@evil.example/", false],
  ["https://m.lanshifund.example\\@evil.example/", false],
  ["https://evil.example/#https://m.lanshifund.example/", false],
  ["https://evilm.lanshifund.example/", false],
  ["javascript:alert(1)//m.lanshifund.example", false],
  ["", false],
])("in production %s is one of our own: %s", (address, isOwn) => {
  expect(isOwnSite(address, originsOfSites(addressesOf(2)))).toBe(isOwn);
});

test.each([
  [own, "?"],
  [`${own}?sort=1`, "&"],
  [`${addresses.tradeSite}/?a=1#/FundList`, "&"],
])("the app's parameters stand at the very end of %s", (address, joint) => {
  expect(decorateUrl(address, screen, 47.6)).toBe(`${address}${joint}${app}&token=null`);
});

test("only our own sites learn who is logged in", () => {
  sessionStore.setToken("a+b/c");
  sessionStore.setUser(UserInfoVO.read({ uid: 10001 }));
  expect(decorateUrl(own, screen, 47)).toBe(`${own}?${app}&token=a+b/c&uid=10001`);
  expect(userAgent(own)).toMatch(/^iPhone Mobile APP\(2\.3\.0\) qlo_appandroid_2\.3\.0_230 \d+x\d+ token\/a\+b\/c $/);
  for (const told of [decorateUrl("https://partner.example/", screen, 47), userAgent("https://partner.example/")]) {
    expect(told).not.toMatch(/a\+b|10001/);
  }
});

test.each([
  ["https://partner.example/#/FundList", ""],
  ["https://partner.example/", ""],
  ["https://partner.example/?source=APP&token=theirs", ""],
  ["https://partner.example/?a=1", "&b=2#c"],
])("a redirect to %s takes nothing along that the app has added", (address, passedOn) => {
  sessionStore.setToken("a+b/c");
  const { length } = own;
  const added = decorateUrl(own, screen, 47)
    .slice(length)
    .replace(/^\?/, address.includes("?") ? "&" : "?");
  expect(withoutAddedParameters(address + added + passedOn)).toBe(address + passedOn);
});

test("a report names the page without what identifies the user", () => {
  expect(withoutSecrets(`${own}?custName=林青山&certificateNo=9001&code=000005&token=abc&uid=1`)).toBe(
    `${own}?custName=&certificateNo=&code=000005&token=&uid=1`,
  );
});
