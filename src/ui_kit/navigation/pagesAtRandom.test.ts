import { expect } from "vitest";
import { sessionStore } from "@/core/store/SessionStore";
import { UserInfoVO } from "@/core/store/UserInfoVO";
import { settled, testAtRandom } from "../../../tests/random";
import { closeDialogs, dialogText, pressInDialog } from "../../../tests/screen";
import { showAlertDialog } from "../dialog/alerts";
import { ask } from "../dialog/ask";
import type { DialogBuilder } from "../dialog/DialogBuilder";
import { dialogLayer } from "../dialog/DialogLayer";
import { closeDownTo, pushPage, pushReplacementPage, resetToPage } from "./navigation";
import { type OpenPage, pageStack } from "./PageStack";
import { pressBack } from "./useBackKey";

const topPage = () => pageStack.top as OpenPage;
const openPages = () => pageStack.open.map(({ args }) => (args as { title: string } | undefined)?.title ?? "tabs");

function logIn(uid: number): void {
  sessionStore.setToken(`token of ${uid}`);
  sessionStore.setUser(UserInfoVO.read({ uid }));
}

testAtRandom("pages and dialogs stay in order", 300, async (random, steps) => {
  /** The pages above the tabs. `page` is the latest one if a page has replaced itself. */
  const opened: { page: OpenPage; results: unknown[]; expected: unknown[] }[] = [];
  const questions: { page: OpenPage; dialog: DialogBuilder; results: unknown[]; answer?: string }[] = [];
  /** The user who is logged in, the one who was last, and the one whose pages are open. 0 is a guest. */
  let [user, lastUser, owner] = [1, 1, 0];
  const args = () => ({ title: `${steps.length}` });

  const acts = {
    "open a page": () => {
      if (openPages().length === 1) owner = user;
      const results: unknown[] = [];
      pushPage("PdfViewerPage", args()).then((result) => results.push(result));
      opened.push({ page: topPage(), results, expected: [undefined] });
    },
    "replace the page": () => {
      const replaced = opened.find(({ page }) => page.isOnTop());
      if (!replaced) return;
      pushReplacementPage("PdfViewerPage", args());
      replaced.page = topPage();
    },
    "close any page": () => {
      const closed = opened.find(({ page }) => page.isOpen() && random.chance(0.5));
      if (!closed) return;
      const covered = questions.filter(({ page }) => page === closed.page && !page.isOnTop());
      closed.expected = ["done"];
      closed.page.close("done");
      expect(covered.some(({ dialog }) => dialog.isShowing)).toBe(false);
    },
    "return to the tabs": () => closeDownTo("HomePage"),
    "go back": () => {
      const before = openPages();
      const stays = dialogText() !== "" || before.length === 1;
      pressBack();
      expect(openPages()).toEqual(stays ? before : before.slice(0, -1));
    },
    "ask the user": () => {
      const results: unknown[] = [];
      const show = (answer: (value: string) => void) => {
        const dialog = showAlertDialog("?", { leftText: "否", rightText: "是", onRight: () => answer("是") });
        questions.push({ page: topPage(), dialog, results });
        return dialog;
      };
      ask(show).then((answer) => results.push(answer));
    },
    "answer yes": () => {
      const asked = questions.find(({ dialog }) => dialog === dialogLayer.front?.builder);
      if (!asked) return;
      asked.answer = "是";
      pressInDialog("是");
    },
    "let the login expire": () => {
      sessionStore.clear();
      user = 0;
    },
    "log in": () => {
      const before = openPages();
      const open = opened.filter(({ page }) => page.isOpen());
      user = random.pick([1, 2]);
      logIn(user);
      const isOthers = owner !== 0 && owner !== user;
      expect(openPages()).toEqual(isOthers ? ["tabs"] : before);
      expect(pageStack.open[0]?.isSomebodyElses()).toBe(false);
      for (const left of open) {
        expect(left.page.isSomebodyElses()).toBe(isOthers);
        // The code that waits for a page of the previous user must not go on.
        if (isOthers) left.expected = [];
      }
      if (user !== lastUser) expect(questions.some(({ dialog }) => dialog.isShowing)).toBe(false);
      lastUser = owner = user;
    },
  };

  closeDialogs();
  logIn(1);
  resetToPage("HomePage");
  for (let i = 0; i < 20; i++) {
    const act = random.pick(Object.keys(acts) as (keyof typeof acts)[]);
    steps.push(act);
    acts[act]();
    await settled();
    for (const { page, results, expected } of opened) expect(results).toEqual(page.isOpen() ? [] : expected);
    for (const { page, dialog, results, answer } of questions) {
      expect(results).toEqual(dialog.isShowing ? [] : [answer]);
      const isVisible = dialogLayer.visible.some(({ builder, isClosing }) => builder === dialog && !isClosing);
      if (page.isOpen()) expect(isVisible).toBe(dialog.isShowing && page.isOnTop());
    }
  }
});
