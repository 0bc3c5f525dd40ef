/*
 * Checks how the app adds its parameters and the session to web addresses, and how it takes them
 * out again before a text goes elsewhere. Many tests decorate `own`, change the result as a web
 * page or redirect might, and compare the whole text, so order and encoding count. `beforeEach`
 * clears the session, but the known tokens and user ids in `addedParameters` outlive each test.
 */
import { runInNewContext } from "node:vm";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { addresses, addressesOf } from "@/core/config/addresses";
import { AppVersionInfo } from "@/core/device/identity";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { isOwnSite, originsOfSites } from "../ownSites";
import { withoutAddedParameters } from "./addedParameters";
import { decorateUrl, renewalScript, userAgent, withoutSecrets } from "./pageAddress";

/**
 * The `appMaxHeight=812.0` in `app` holds only while this size gives a scale of 1 in
 * `decorateUrl`.
 */
const screen = { width: 375, height: 812 };
const app = "from=qlo_app&source=APP&env=4&appbarHeight=47&appMaxHeight=812.0&appVersion=2.3.0&build=230";
const own = `${addresses.tradeSite}/#/FundList`;

beforeEach(async () => {
  await AppVersionInfo.load();
  sessionStore.clear();
});

// The whole origin has to match: scheme, host and port. Text before an `@` is login data, not the
// host, and parsers disagree on whether a backslash ends the host.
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
])("in production, %s is on one of our own sites: %s", (address, isOwn) => {
  expect(isOwnSite(address, originsOfSites(addressesOf(2)))).toBe(isOwn);
});

// A `?` anywhere in the address, even before the fragment, makes the joint `&`. The inset 47.6 is
// cut to 47.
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

// The third address has its own `source=APP` and `token=theirs`. They stay because the app's
// copies are nearer to `appMaxHeight=`: 3 places away, against 6 and 5.
test.each([
  ["https://partner.example/#/FundList", ""],
  ["https://partner.example/", ""],
  ["https://partner.example/?source=APP&token=theirs", ""],
  ["https://partner.example/?a=1", "&b=2#c"],
])("a redirect to %s doesn't get the parameters that the app has added", (address, passedOn) => {
  sessionStore.setToken("a+b/c");
  const { length } = own;
  const added = decorateUrl(own, screen, 47)
    .slice(length)
    .replace(/^\?/, address.includes("?") ? "&" : "?");
  expect(withoutAddedParameters(address + added + passedOn)).toBe(address + passedOn);
});

describe("an address with the app's parameters", () => {
  // `URLSearchParams` reads `+` as a space and writes `/` as `%2F`, so the token `a+b/c` comes
  // back as `a+b%2Fc`.
  const query = (change: (parameters: URLSearchParams) => void) => (address: string) => {
    const [path, text] = address.split("?");
    const parameters = new URLSearchParams(text);
    change(parameters);
    return `${path}?${parameters}`;
  };
  const partner = "https://partner.example/?source=APP&token=theirs";
  const sorted = query((parameters) => parameters.sort());
  const reversed = (address: string) => {
    const [path, text = ""] = address.split("?");
    return `${path}?${text.split("&").reverse().join("&")}`;
  };

  // If the page has its own `uid=10001`, the app's copy lies 4 places from `appMaxHeight=` and the
  // page's 5, in either order, so the page's stays. Without `appMaxHeight=`, a token is recognised
  // only if the app has handed it out, and the same holds for the `uid` beside it: 10001 goes, 7
  // stays.
  test.each<[string, (address: string) => string, string]>([
    ["unchanged", (address) => address, own],
    ["with another parameter", (address) => `${address}&sort=1`, `${own}?sort=1`],
    ["in another order", sorted, own],
    ["with one of them changed", query((parameters) => parameters.set("from", "friend")), `${own}?from=friend`],
    ["twice", (address) => decorateUrl(address, screen, 47) + address.slice(own.length).replace("?", "&"), own],
    ["before a fragment", (address) => `${address}#/FundInfo`, `${own}#/FundInfo`],
    ["with only the token", () => `${own}?token=a%2Bb%2Fc&uid=7`, `${own}?uid=7`],
    ["with only the login", () => `${own}?token=a%2Bb%2Fc&uid=10001`, own],
    [
      "with the token under another name",
      () => `${own}?key=a%252Bb%252Fc {"key":"a+b/c"}`,
      `${own}?key=null {"key":"null"}`,
    ],
    ["with a uid of its own", () => decorateUrl(`${own}?uid=10001`, screen, 47), `${own}?uid=10001`],
    [
      "with a uid of its own, in reverse order",
      () => reversed(decorateUrl(`${own}?uid=10001`, screen, 47)),
      `${own}?uid=10001`,
    ],
    ["with the uid of a friend", () => decorateUrl(`${own}?uid=7`, screen, 47), `${own}?uid=7`],
    [
      "in a link",
      (address) => `${partner}&back=${encodeURIComponent(address)}`,
      `${partner}&back=${encodeURIComponent(own)}`,
    ],
    [
      "in a link in a link",
      (address) =>
        `weixin://a?b=${encodeURIComponent(`${partner}&back=${encodeURIComponent(sorted(address))}&c=1`)}&d=1`,
      `weixin://a?b=${encodeURIComponent(`${partner}&back=${encodeURIComponent(own)}&c=1`)}&d=1`,
    ],
    ["as HTML", (address) => `${address}&sort=1`.replaceAll("&", "&amp;"), `${own}?sort=1`],
    ["in brackets", (address) => `[看](${address})`, `[看](${own})`],
    ["in a text", (address) => `看看（${address}），100% + 好`, `看看（${own}），100% + 好`],
  ])("loses them when a page shares it %s", (_, handOn, expected) => {
    sessionStore.setToken("a+b/c");
    sessionStore.setUser(UserInfoVO.read({ uid: 10001 }));
    // `decorateUrl` runs before `withoutAddedParameters` even where `handOn` ignores its address,
    // and this makes the token and the uid known.
    expect(withoutAddedParameters(handOn(decorateUrl(own, screen, 47)))).toBe(expected);
  });

  // The first text is one sign encoded 50,000 times over, the second has 10,000 marks. `DEEPEST`
  // limits the rounds of decoding, and `FARTHEST` limits the search around each mark.
  test.each([`%${"25".repeat(50_000)}26`, "&appMaxHeight=1&b=2".repeat(10_000)])(
    "is searched within two seconds, even if a page has made that hard",
    (text) => {
      const begin = process.cpuUsage();
      withoutAddedParameters(text);
      expect(process.cpuUsage(begin).user).toBeLessThan(2_000_000);
    },
  );

  test.each(["", "&sort=1", "#/FundInfo?uid=7"])(
    "gets the current session when its page loads again, with %j",
    (more) => {
      const address = decorateUrl(own, screen, 47) + more;
      // In a plain replacement string `$1` would insert a captured group, so this token shows that
      // the script inserts it literally.
      sessionStore.setToken("a$1b");
      sessionStore.setUser(UserInfoVO.read({ uid: 10001 }));
      const replaceState = vi.fn();
      const load = (location: string) =>
        runInNewContext(renewalScript(), { location, history: { state: 1, replaceState } });
      load(address);
      const renewed = decorateUrl(own, screen, 47) + more;
      expect(replaceState.mock.calls).toEqual([[1, "", renewed]]);
      load(renewed);
      expect(replaceState).toHaveBeenCalledOnce();
    },
  );

  test("opens another page with the current session", () => {
    sessionStore.setToken("old");
    const address = decorateUrl(own, screen, 47);
    sessionStore.setToken("new");
    // The old set is removed before the new one is added, so `sort=1` moves to the front and gets
    // the `?`.
    expect(decorateUrl(`${address}&sort=1`, screen, 47)).toBe(`${own}?sort=1&${app}&token=new`);
  });
});

test("an address in a report doesn't identify the user", () => {
  // The app never handed out `token=abc`, so it is emptied by its name alone. The names stay,
  // which shows what the address contained.
  expect(withoutSecrets(`${own}?custName=林青山&certificateNo=9001&code=000005&token=abc&uid=1`)).toBe(
    `${own}?custName=&certificateNo=&code=000005&token=&uid=1`,
  );
});
