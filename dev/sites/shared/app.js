// Lets the app run its start script before this page's scripts. In a browser, the app can't do so without this event.
window.frameElement?.dispatchEvent(new Event("pagestart"));

let answers = 0;

/** The connection to the app that shows this page. */
export const app = {
  /** Posts a message on a channel. Returns false if the page isn't shown in the app, or may not use the channel. */
  post(channel, message = {}) {
    if (!window[channel]?.postMessage) return false;
    window[channel].postMessage(typeof message === "string" ? message : JSON.stringify(message));
    return true;
  },

  /** Sends an action. `onAnswer` is called each time the app answers. */
  ask(action, params = {}, onAnswer = () => {}) {
    const callback = `appAnswer${++answers}`;
    window[callback] = onAnswer;
    return app.post("jockey", { action, params: JSON.stringify(params), callback });
  },

  /** Returns the value of a parameter that the app has added to this page's address, such as `token`. */
  parameter(name) {
    const value = new RegExp(`[?&]${name}=([^&#]*)`).exec(location.href)?.[1];
    return value === undefined || value === "null" ? undefined : decodeURIComponent(value);
  },

  get token() {
    return sessionStorage.getItem("token") ?? undefined;
  },

  set token(token) {
    if (token && token !== "null") sessionStorage.setItem("token", token);
    else sessionStorage.removeItem("token");
  },
};

if (app.parameter("from")) app.token = app.parameter("token");

/** Loads the page's content again. Called after its data has changed. */
export function refresh() {
  window.dispatchEvent(new Event("userchange"));
}

// The app calls these functions after a login or logout, and when another page covers this one or closes.
window.loginFinished = (token) => {
  app.token = token;
  refresh();
};
window.logoutFinished = () => {
  app.token = undefined;
  refresh();
};
window.didPushNext = () => window.dispatchEvent(new Event("covered"));
window.didPopNext = () => window.dispatchEvent(new Event("uncovered"));

const NO_NETWORK = "网络异常，请稍后重试";
const NOT_LOGGED_IN = "A0230";

/** Completes with the data of the back-end's reply. Rejects with the reply's message, and its code as the cause. */
export async function request(path, body) {
  const reply = await fetch(`/api${path}`, {
    method: body ? "POST" : "GET",
    headers: { "Content-Type": "application/json", ...(app.token && { Authorization: app.token }) },
    body: body && JSON.stringify(body),
  })
    .then((response) => response.json())
    .catch(() => ({ msg: NO_NETWORK }));
  const { code, msg, data } = reply;
  // The login has expired. Without a token, the page offers a new login.
  if (code === NOT_LOGGED_IN) app.token = undefined;
  if (code !== "00000") throw new Error(msg || NO_NETWORK, { cause: code });
  return data;
}

/** Like `request`, but completes with `undefined` for a guest or a user without a fund account. */
export async function requestIfInvestor(path) {
  try {
    return await request(path);
  } catch (error) {
    if (error.cause in waysOn) return undefined;
    throw error;
  }
}

/** Escapes a text for HTML. */
export function plain(text) {
  const element = document.createElement("span");
  element.textContent = text ?? "";
  return element.innerHTML.replaceAll('"', "&quot;");
}

/** Runs `action` if the user is logged in. Otherwise the app shows the login first. */
export function asUser(action) {
  if (app.token) return action();
  app.ask("login", {}, (token) => {
    window.loginFinished(token);
    action();
  });
}

/** Returns the content of a page that has nothing to show: the reason, and a button that leads on. */
export const empty = (text, label, action, address = "") => `
  <div class="empty">
    <p>${plain(text)}</p>
    <button data-do="${action}" data-address="${address}">${label}</button>
  </div>`;

/** What a page shows in place of its content, by the back-end's error code. */
const waysOn = {
  [NOT_LOGGED_IN]: () => empty("登录后查看您的资产和记录", "立即登录", "login"),
  A1100: ({ message }) => empty(message, "立即开户", "openAccount"),
};

const failure = (error) => {
  // A `TypeError` comes from a view that couldn't read the reply. Its English message would mean nothing to the user.
  const message = error instanceof TypeError ? NO_NETWORK : error.message;
  return waysOn[error.cause]?.(error) ?? empty(message, "重新加载", "refresh");
};

const missingPage = { title: "橙舟", view: () => empty("页面不存在", "返回", "close") };

/**
 * Shows the page that the address names after "#/", or the first one. A page is `{ title, view }`, where `view` returns
 * HTML or a promise of it. A page `forUser` is loaded again when the user or their data may have changed. If the page
 * fills the screen it gets a title bar, unless it is a tab of the app (`inTab`).
 */
export function showPages(pages) {
  const main = document.querySelector("main");
  const isFullScreen = /fullscreen=true/i.test(location.href);
  document.documentElement.style.setProperty("--top", isFullScreen ? `${app.parameter("appbarHeight") ?? 0}px` : "0px");
  let latest = 0;
  let shown = "";

  const named = () => {
    const [name, query = ""] = location.hash.replace(/^#\/?/, "").split(/[?&](.*)/s);
    const page = name ? pages[name] : Object.values(pages)[0];
    return { page: page ?? missingPage, parameters: Object.fromEntries(new URLSearchParams(query)) };
  };

  /** Loads and shows the page. Unchanged content isn't replaced, so that it stays as the user left it. */
  async function show() {
    const round = ++latest;
    const { page, parameters } = named();
    const { view, inTab } = page;
    const title = typeof page.title === "function" ? page.title(parameters) : page.title;
    document.title = title;
    if (!isFullScreen) app.post("setTitle", { title });
    const content = await Promise.resolve(parameters).then(view).catch(failure);
    const html = isFullScreen && !inTab ? barOf(title) + content : content;
    if (round !== latest || html === shown) return;
    main.innerHTML = html;
    shown = html;
  }

  window.addEventListener("hashchange", () => {
    shown = "";
    show().then(() => window.scrollTo(0, 0));
  });
  for (const event of ["userchange", "uncovered", "visibilitychange"]) {
    window.addEventListener(event, () => !document.hidden && named().page.forUser && show());
  }
  onPress({ refresh: show });
  show();
}

const barOf = (title) => `
  <header class="bar"><a data-do="close" role="button" aria-label="返回">‹</a><h2>${plain(title)}</h2></header>`;

/** A press on an element with `data-do="name"` calls the function `name` with the element's data attributes. */
const actions = {
  close: () => app.post("closeWindow"),
  login: () => asUser(() => {}),
  register: () => app.ask("register", {}, (token) => window.loginFinished(token)),
  /** Lets the app open the next step that the user needs before trading. */
  openAccount: () => app.ask("checkAccountState", { riskLevel: 0 }, refresh),
  /** Opens the address in a new page of the app, or in place of this page if it isn't shown in the app. */
  open({ address, title }) {
    const url = new URL(address, location.href).href;
    if (!app.ask("openWindow", { url, title })) location.href = url;
  },
  /** Replaces this page, so that the back button doesn't return to it. */
  turn: ({ address }) => location.replace(address),
  /** Sends an action without parameters to the app. */
  go: ({ action }) => app.ask(action),
  fund: ({ code, name }) => app.ask("fundDetail", { code, name }),
  article: ({ id, title }) => app.ask("entryNewsDetail", { newsId: id, title }),
  order: ({ no }) => app.ask("entryOrderDetail", { orderNo: no }),
};

export function onPress(more) {
  Object.assign(actions, more);
}

document.addEventListener("click", (event) => {
  const element = event.target.closest("[data-do]");
  if (element) actions[element.dataset.do]?.(element.dataset, element);
});
