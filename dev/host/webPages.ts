import type { Methods, Phone } from "./Phone";

/** Pages that the phone shows in a web view of its own, such as the captcha. */
export const webPageMethods: Methods = {
  openWebView(phone, [pageAddress, kind, title = ""]) {
    if (kind === "tencentAuthCode") askForCaptcha(phone);
    else phone.ask("openWebView", { title, pageAddress, outcomes: { closed: { label: "关闭" } } });
  },

  /** In a browser, web pages in the app use the browser's own cookies, so these are cleared. */
  clearWebViewCookie() {
    if (typeof document === "undefined") return;
    for (const cookie of document.cookie.split("; ")) {
      // biome-ignore lint/suspicious/noDocumentCookie: the cookie store is missing in some browsers
      document.cookie = `${cookie.split("=")[0]}=; max-age=0; path=/`;
    }
  },

  delectCacheWebView: ({ tell }) => tell("网页缓存已清除"),
};

function askForCaptcha({ emit, ask }: Phone): void {
  const pass = (ticket: string) =>
    emit("getWebTicket", { jsonBody: JSON.stringify({ ticket, randstr: "@simulated" }) });
  ask("openWebView", {
    title: "智能认证",
    text: "拖动滑块完成拼图",
    outcomes: {
      passed: { label: "通过", happens: () => pass("simulated-ticket") },
      failed: { label: "验证服务出错", happens: () => pass("terror_1001") },
      cancelled: { label: "关闭" },
    },
  });
}
