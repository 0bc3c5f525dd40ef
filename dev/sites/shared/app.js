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
export async function request(path, { method = "GET", body } = {}) {
  const reply = await fetch(`/api${path}`, {
    method,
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

/**
 * Shows the page that the address names behind its "#/". Each is `{ title, view }`; the view returns HTML, at once
 * or later, and `ready` may give it life.
 */
export function showPages(pages) {
  const main = document.querySelector("main");
  const isFullScreen = /fullscreen=true/i.test(location.href);
  document.documentElement.style.setProperty("--top", isFullScreen ? `${app.parameter("appbarHeight") ?? 0}px` : "0px");

  async function show() {
    const [name, query = ""] = location.hash.replace(/^#\/?/, "").split("?");
    const page = pages[name] ?? pages.otherwise;
    const parameters = Object.fromEntries(new URLSearchParams(query));
    document.title = page.title;
    if (page.title && !isFullScreen) app.post("setTitle", { title: page.title });
    try {
      main.innerHTML = await page.view(parameters);
      page.ready?.(main, parameters);
    } catch (error) {
      main.innerHTML = `<p class="empty">${plain(error.message)}</p>`;
    }
    window.scrollTo(0, 0);
  }

  window.addEventListener("hashchange", show);
  window.addEventListener("userchange", show);
  show();
}

/** Presses on anything with `data-do="name"` call the function of that name with the element's data. */
export function onPress(actions) {
  document.addEventListener("click", (event) => {
    const element = event.target.closest("[data-do]");
    if (element) actions[element.dataset.do]?.(element.dataset, element);
  });
}
