import { beforeEach, expect, test } from "vitest";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { AccountGate } from "./AccountGate";
import { AccountState } from "./accountState";

const tested = { riskAbility: "03" };

beforeEach(() => sessionStore.setToken("token"));

test.each([
  ["toBeBound", { clientInfo: {} }],
  ["closing", { custBelongTo: "2" }],
  ["notVerified", {}],
  ["closed", { directSaleClient: true, clientInfo: { clientStatus: "closed", ocrStatus: "0" } }],
  ["closing", { directSaleClient: true, clientInfo: { clientStatus: "closing" } }],
  ["idCardMissing", { directSaleClient: true, clientInfo: { ocrStatus: "0" } }],
  ["idCardInReview", { directSaleClient: true, clientInfo: { ...tested, ocrStatus: "2" } }],
  ["idCardRejected", { directSaleClient: true, clientInfo: { ocrStatus: "4" } }],
  ["riskTestMissing", { directSaleClient: true }],
  [
    "riskTestExpired",
    { directSaleClient: true, clientInfo: { ...tested, riskExpired: true, certificateExpired: true } },
  ],
  ["idCardExpired", { directSaleClient: true, clientInfo: { ...tested, certificateExpired: true } }],
  ["ready", { directSaleClient: true, clientInfo: { ...tested, ocrStatus: "3" } }],
] as const)("%s: %j", (state, user) => {
  expect(AccountGate.accountStateOf(UserInfoVO.read(user))).toBe(AccountState[state]);
});

test("without a session there is no account", () => {
  sessionStore.clear();
  expect(AccountGate.accountStateOf(UserInfoVO.read({ directSaleClient: true }))).toBe(AccountState.loggedOut);
});
