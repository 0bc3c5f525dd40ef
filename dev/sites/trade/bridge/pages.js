/*
 * Runs the bridge test page, with a button for each channel and action in calls.js. A press
 * reaches the handler named in data-do, which looks up the parameters by data-name and passes them
 * to the app. Replies, callbacks and window events all end in one log, which outlives a change
 * between the two pages because it is kept in this module.
 */
import { app, onPress, plain, showPages } from "/sites/shared/app.js";
import { actions, channels } from "./calls.js";

/** What the app has sent to this page, the newest first. */
const answers = [];

/**
 * Needs an element with the id "answers", which is why both pages contain one. The log keeps
 * everything but shows the six newest lines here; textContent makes escaping needless.
 */
function note(text) {
  answers.unshift(`${new Date().toTimeString().slice(0, 8)} ${text}`);
  document.querySelector("#answers").textContent = answers.slice(0, 6).join("\n");
}

// Must be on window, since names in a module are not global and the channel samples refer to it by
// name. JSON.stringify gives undefined for a missing value, so a call without one is logged as
// "()".
window.answered = (value) => note(`回调 ${JSON.stringify(value) ?? "()"}`);
for (const event of ["userchange", "covered", "uncovered"]) window.addEventListener(event, () => note(event));

/**
 * The kind must match a handler in onPress, and the keys of calls must be the names which that
 * handler looks up.
 */
const buttons = (kind, calls) =>
  Object.keys(calls)
    .map(
      (name) =>
        `<button class="quiet" style="margin: 0 8px 8px 0" data-do="${kind}" data-name="${name}">${name}</button>`,
    )
    .join("");

onPress({
  reload: () => location.reload(),
  copy: () => navigator.clipboard.writeText(location.href),
  channel({ name }) {
    if (!app.post(name, channels[name])) note(`没有通道 ${name}`);
  },
  async action({ name }) {
    const given = actions[name];
    // If loading fails, the message is logged and params becomes undefined, as note returns
    // nothing; the action is still sent.
    const params = typeof given === "function" ? await given().catch(({ message }) => note(message)) : given;
    // Cuts the reply to 60 characters to keep the log readable. A reply without a value is logged
    // as the name with empty brackets, whereas null appears as null.
    const told = (value) => note(`${name}(${value === undefined ? "" : JSON.stringify(value).slice(0, 60)})`);
    if (!app.ask(name, params, told)) note("没有通道 jockey");
  },
});

showPages({
  home: {
    title: "桥接测试",
    // Redraws the log from answers, so earlier lines come back after a visit to the second page.
    // Here the text goes into HTML and needs plain.
    view: () => `
      <pre id="answers" style="position: sticky; top: 0; z-index: 1; margin: 0; min-height: 64px; padding: 12px 16px; background: #232838; color: #d9e0f4; font-size: 12px; white-space: pre-wrap; word-break: break-all">${plain(answers.join("\n")) || "这里显示应用的回应"}</pre>
      <section class="card"><h2>动作</h2><div style="margin-top: 12px">${buttons("action", actions)}</div></section>
      <section class="card"><h2>通道</h2><div style="margin-top: 12px">${buttons("channel", channels)}</div></section>
      <section class="card">
        <h2>图片</h2>
        <label class="body" style="display: block; margin-top: 12px">拍照 <input type="file" accept="image/*" capture /></label>
        <label class="body" style="display: block; margin-top: 12px">选择 <input type="file" accept="image/*" /></label>
        <label class="body" style="display: block; margin-top: 12px">录像 <input type="file" accept="video/*" capture /></label>
      </section>
      <section class="card">
        <h2>页面</h2>
        <p class="body" style="word-break: break-all">${plain(navigator.userAgent)}</p>
        <p style="margin-top: 8px">
          <a class="button" href="#/second">下一页</a>
          <button class="quiet" data-do="reload">刷新</button>
          <button class="quiet" data-do="copy">复制链接</button>
        </p>
      </section>`,
  },
  second: { title: "第二页", view: () => '<pre id="answers"></pre><p class="empty">返回键先回到上一页</p>' },
});
