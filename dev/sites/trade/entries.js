/*
 * Lets the user choose the entries of the home page and their order. Drawing the page fills the
 * shared list of chosen ids, presses change it, and saving writes it to the user's settings as
 * text joined by commas. The page must be drawn before the actions run, because they work on that
 * list.
 */
import { app, asUser, plain, request, requestIfInvestor } from "/sites/shared/app.js";

const SETTING = "setKeyModules";
const USUAL_COUNT = 9;

/** The ids of the chosen entries, in the order in which they stand on the home page. */
let chosen = [];

/**
 * Counts from 1, and gives 0 for an entry that is not chosen, since indexOf then returns -1.
 */
const placeOf = (id) => chosen.indexOf(id) + 1;

const entry = ({ taId, tabName, tabImage }) => `
  <div data-do="choose" data-id="${taId}" role="button" aria-pressed="${placeOf(taId) > 0}" data-place="${placeOf(taId)}">
    <img src="${tabImage}" alt="" />${plain(tabName)}
  </div>`;

const group = ({ keyTitle, tabsList }) => `
  <section class="card"><h2>${plain(keyTitle)}</h2><div class="entries">${tabsList.map(entry).join("")}</div></section>`;

async function entries() {
  const block = "attention_middle_keymodules_new_app";
  const [{ [block]: config }, saved] = await Promise.all([
    request(`/third/app/globalConfig?keyList=${block}`),
    requestIfInvestor(`/user/queryUserConfigItem?key=${SETTING}`),
  ]);
  const groups = config.mainFollowTabObject;
  const ids = groups.flatMap(({ tabsList }) => tabsList.map(({ taId }) => taId));
  // Keeps the saved order but drops ids no longer offered: "a,x,b" without x on offer gives a, b.
  // The ids must be strings, as includes compares them strictly with the split text.
  const kept = saved?.configItemValue.split(",").filter((id) => ids.includes(id)) ?? [];
  // With nothing saved, or nothing left of it, the first nine entries count as chosen.
  chosen = kept.length > 0 ? kept : ids.slice(0, USUAL_COUNT);
  return `
    <p class="note" style="margin: 14px 16px 0">点击选择首页上的入口，按选择的先后排列</p>
    ${groups.map(group).join("")}
    <section class="card"><button class="wide" data-do="saveEntries">保存</button></section>`;
}

export const entryActions = {
  choose({ id }) {
    // Removing an entry moves the later ones up; choosing it again puts it last.
    chosen = chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id];
    // Updates every button, because one removal changes the places of all entries behind it.
    for (const element of document.querySelectorAll('[data-do="choose"]')) {
      const place = placeOf(element.dataset.id);
      element.dataset.place = place;
      element.setAttribute("aria-pressed", place > 0);
    }
  },
  saveEntries() {
    // An empty setting would be read back as no choice and bring the usual entries again.
    if (chosen.length === 0) return app.post("toast", { message: "请至少选择一个入口" });
    // Fixes the choice at the moment of the press, so later presses cannot change what is being
    // saved.
    const choice = chosen.join();
    asUser(async () => {
      try {
        await request("/user/updateUserConfigItem", { configItemKey: SETTING, configItemValue: choice });
        app.post("toast", { message: "已保存" });
        // Reached only after the request succeeds; on failure the page stays open with the choice
        // intact.
        app.post("closeWindow");
      } catch ({ message }) {
        app.post("toast", { message });
      }
    });
  },
};

export const entryPages = { ManageAppOrder: { title: "更多", view: entries } };
