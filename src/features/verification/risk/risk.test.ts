import { beforeEach, expect, test, vi } from "vitest";
import type { RiskOptionVO } from "@/api/user/riskAssessment";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { dialogText, openPages, pressInDialog } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import type { RiskAssessmentArguments } from "./arguments";
import { RiskQuestionnairePageState } from "./RiskQuestionnairePageState";
import { writeAnswers } from "./riskAnswers";
import { matchingLevelsText, unmatchedLevelsText } from "./riskTypes";
import { TaRiskAssessmentPageState } from "./TaRiskAssessmentPageState";

const world = worldAt(location.origin);

beforeEach(async () => {
  await world.reset();
  await transferData.init();
  pageStack.reset("HomePage", undefined);
  // Logs in as 高云起, who hasn't taken the risk test yet.
  const user = await UserCenterApi.login("13800000010", "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  sessionStore.setUser(user);
});

const option = (itemTitle: string, itemPoint: string): RiskOptionVO => ({ itemTitle, itemPoint });

test.each([
  ["the highest of several", [option("B", "2"), option("D", "4")], "B&D&", "4"],
  ["the first of two equal ones, as it is written", [option("A", "5.0"), option("C", "5")], "A&C&", "5.0"],
  ["a number, if the others can't be read", [option("A", "abc"), option("B", "1")], "A&B&", "1"],
])("the score of the eleventh question is %s", (_, eleventh, answer, score) => {
  const others = Array.from({ length: 10 }, () => [option("A", "1")]);
  const written = writeAnswers([...others, eleventh, [option("E", "5")]]);
  expect(written).toEqual({ answer: `${"A|".repeat(10)}${answer}|E`, score: `${"1|".repeat(10)}${score}|5` });
});

test.each([
  ["01", "低风险(R1)", "不相匹配的产品为：中低风险(R2)、中风险(R3)、中高风险(R4)、高风险(R5)产品。"],
  ["05", "低风险(R1)、中低风险(R2)、中风险(R3)、中高风险(R4)、高风险(R5)", ""],
  ["06", "", ""],
])(
  "the texts for risk type %s name the fund risk levels that match, and those that don't",
  (type, matching, unmatched) => {
    expect([matchingLevelsText(type), unmatchedLevelsText(type)]).toEqual([matching, unmatched]);
  },
);

async function openQuestionnaire() {
  const state = new RiskQuestionnairePageState(pageStack.push("RiskQuestionnairePage", undefined));
  state.start();
  await vi.waitFor(() => expect(state.questions).toHaveLength(15));
  vi.useFakeTimers({ toFake: ["Date"] });
  return state;
}

/** Chooses an option by its position. The clock moves on by a second, so that this doesn't count as a double tap. */
function choose(state: RiskQuestionnairePageState, place: number): void {
  vi.setSystemTime(Date.now() + 1_000);
  state.select(state.question?.qitem?.[place] as RiskOptionVO);
}

function answerUpTo(state: RiskQuestionnairePageState, last: number): void {
  while (state.number < last) {
    choose(state, 0);
    if (state.takesSeveral) state.goOn();
  }
}

test("an answer opens the next question, and can be changed without losing the later answers", async () => {
  const state = await openQuestionnaire();
  answerUpTo(state, 11);
  choose(state, 1);
  choose(state, 3);
  choose(state, 1);
  expect(state.number).toBe(11);
  state.goOn();
  answerUpTo(state, 15);
  await state.submit();
  expect(openPages().at(-1)).toBe("RiskQuestionnairePage");

  while (state.number > 5) state.goBack();
  choose(state, 4);
  expect(state.number).toBe(6);
  // Question 11 still has its answers, so `goOn` needs no new choice.
  while (state.number < 15) {
    if (state.takesSeveral) state.goOn();
    else choose(state, 0);
  }
  choose(state, 2);
  await state.submit();
  expect(pageStack.top).toMatchObject({
    name: "TaRiskAssessmentPage",
    args: { riskAbility: "02", answer: "A|A|A|A|E|A|A|A|A|A|D&|A|A|A|C", score: "1|1|1|1|5|1|1|1|1|1|4|1|1|1|3" },
  });
});

test("the second tap of a double tap doesn't answer the next question", async () => {
  const state = await openQuestionnaire();
  choose(state, 0);
  state.select(state.question?.qitem?.[0] as RiskOptionVO);
  expect(state.number).toBe(2);
});

function openResult(args: RiskAssessmentArguments) {
  const state = new TaRiskAssessmentPageState(pageStack.push("TaRiskAssessmentPage", args), args);
  state.start();
  return state;
}

const answered = { riskAbility: "02", answer: "A|B", score: "10|20" };

test("a confirmed result is saved, and is in the user's record when the page closes", async () => {
  openResult(answered).confirmSave();
  pressInDialog("确认");
  await vi.waitFor(() => expect(openPages()).toEqual(["HomePage"]));
  expect(sessionStore.user?.clientInfo?.riskAbility).toBe("02");
  const [saved] = await world.requests("/risk/paper/submit");
  expect(saved?.body).toEqual({ answer: "A|B", score: "10|20", preview: false });
});

test("a result that can't be saved stays on the page", async () => {
  const onDone = vi.fn();
  openResult({ ...answered, onDone }).confirmSave();
  await world.reply({ path: "/risk/paper/submit", body: { code: "A1", msg: "稍后再试" } });
  pressInDialog("确认");
  await vi.waitFor(() => expect(dialogText()).toContain("稍后再试"));
  expect(openPages().at(-1)).toBe("TaRiskAssessmentPage");
  expect(onDone).not.toHaveBeenCalled();
});

test("the risk type is reloaded when the user comes back from a web page", async () => {
  const state = openResult({ riskAbility: "05" });
  const page = pageStack.push("WebViewPage", { url: "" });
  await UserCenterApi.submitRiskPaper("A", "1", false);
  page.close();
  await vi.waitFor(() => expect(state.riskType).toBe("01"));
});
