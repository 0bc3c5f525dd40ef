import { Animated } from "react-native";
import { expect, test } from "vitest";
import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { sessionStore } from "@/core/store/SessionStore";
import { textsOf } from "../../../../tests/viewTexts";
import { worldAt } from "../../../../tests/world";
import { MyTabUserHeader } from "./MyTabUserHeader";

test("a step that the user has completed isn't asked for again, even if their new record can't be loaded", async () => {
  const world = worldAt(location.origin);
  await world.reset();
  await world.change({ sessions: { mine: 10010 } });
  sessionStore.setToken("mine");
  await refreshUserInfo();
  const texts = () => textsOf(<MyTabUserHeader scrolled={new Animated.Value(0)} />);
  expect(texts()).toContain("去完成风险测评");
  await world.reply({ path: "/retail/member/info", status: 502 });
  await refreshUserInfo({ isChanged: true });
  expect(texts()).not.toContain("去完成风险测评");
  await refreshUserInfo();
  expect(texts()).toContain("去完成风险测评");
});
