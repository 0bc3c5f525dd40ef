// In a browser the app can't run a script before the page's own, so the page tells it when it begins.
window.frameElement?.dispatchEvent(new Event("pagestart"));

let answers = 0;

/** The way to the app around the page. */
export const app = {
  /** Posts on a channel. False when the page isn't shown in the app, or may not use the channel. */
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

  /** The app puts its parameters at the end of the address, after the route. */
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

// What the app calls.
window.loginFinished = (token) => {
  app.token = token;
  window.dispatchEvent(new Event("userchange"));
};
window.logoutFinished = () => {
  app.token = undefined;
  window.dispatchEvent(new Event("userchange"));
};
window.didPushNext = () => window.dispatchEvent(new Event("covered"));
window.didPopNext = () => window.dispatchEvent(new Event("uncovered"));

/** The data of the back-end's reply. Fails with its message. */
export async function request(path, body) {
  const reply = await fetch(`/api${path}`, {
    method: body ? "POST" : "GET",
    headers: { "Content-Type": "application/json", ...(app.token && { Authorization: app.token }) },
    body: body && JSON.stringify(body),
  });
  const { code, msg, data } = await reply.json();
  if (code !== "00000") throw new Error(msg || "网络异常，请稍后重试");
  return data;
}

/** Makes a text safe to stand in the page. */
export function plain(text) {
  const element = document.createElement("span");
  element.textContent = text ?? "";
  return element.innerHTML.replaceAll('"', "&quot;");
}

/** A change in per cent, red when it rises and green when it falls. */
export function changeOf(value) {
  if (value === undefined || value === null) return "--";
  const kind = value > 0 ? "rise" : value < 0 ? "fall" : "";
  return `<span class="${kind}">${value > 0 ? "+" : ""}${value.toFixed(2)}%</span>`;
}

/** Goes on when the user is logged in, and lets the app ask for it otherwise. */
export function asUser(action) {
  if (app.token) return action();
  app.ask("login", {}, (token) => {
    app.token = token;
    action();
  });
}

/** In place of what only a logged-in user has. */
export const loginCard = `
  <div class="empty">
    <p>登录后查看您的资产和记录</p>
    <button style="margin-top: 20px" data-do="login">立即登录</button>
  </div>`;

/**
 * Shows the page that the address names behind its "#/". Each is `{ title, view }`; the view returns HTML, at once or
 * later. `forUser` has it made anew after a login; `bar` gives it a bar of its own when it fills the screen. The first
 * page stands in for names that aren't there.
 */
export function showPages(pages) {
  const main = document.querySelector("main");
  const isFullScreen = /fullscreen=true/i.test(location.href);
  document.documentElement.style.setProperty("--top", isFullScreen ? `${app.parameter("appbarHeight") ?? 0}px` : "0px");

  const named = () => {
    const [name, query = ""] = location.hash.replace(/^#\/?/, "").split("?");
    return { page: pages[name] ?? Object.values(pages)[0], parameters: Object.fromEntries(new URLSearchParams(query)) };
  };

  async function show() {
    const { page, parameters } = named();
    const { title, view, bar } = page;
    document.title = title;
    if (!isFullScreen) app.post("setTitle", { title });
    const address = location.href;
    const html = await Promise.resolve(view(parameters)).catch(
      (error) => `<p class="empty">${plain(error.message)}</p>`,
    );
    if (address !== location.href) return;
    main.innerHTML = isFullScreen && bar ? barOf(title) + html : html;
    window.scrollTo(0, 0);
  }

  window.addEventListener("hashchange", show);
  window.addEventListener("userchange", () => named().page.forUser && show());
  show();
}

const barOf = (title) => `
  <header class="bar"><a data-do="close" role="button" aria-label="返回">‹</a><h2>${plain(title)}</h2></header>`;

const everywhere = {
  close: () => app.post("closeWindow"),
  login: () => asUser(() => {}),
  register: () => app.ask("register", {}, (token) => window.loginFinished(token)),
  /** Opens the address in a page of the app, or here where there is no app. */
  open({ address, title }) {
    const url = new URL(address, location.href).href;
    if (!app.ask("openWindow", { url, title })) location.href = url;
  },
  fund: ({ code, name }) => app.ask("fundDetail", { code, name }),
  article: ({ id, title }) => app.ask("entryNewsDetail", { newsId: id, title }),
};

/** A press on anything with `data-do="name"` calls the action of that name with the element's data. */
export function onPress(actions = {}) {
  const all = { ...everywhere, ...actions };
  document.addEventListener("click", (event) => {
    const element = event.target.closest("[data-do]");
    if (element) all[element.dataset.do]?.(element.dataset, element);
  });
}
