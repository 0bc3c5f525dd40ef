import { app, asUser, onPress, plain, refresh, request, showPages } from "/sites/shared/app.js";
import { textOf } from "./articles.js";

const paragraph = (text) => (text.startsWith("## ") ? `<h2>${plain(text.slice(3))}</h2>` : `<p>${plain(text)}</p>`);

const textPage = (title, text) => ({
  title,
  view: () => `<article class="text"><h1>${title}</h1>${text.split("\n\n").map(paragraph).join("")}</article>`,
});

onPress({
  collect: ({ id }, button) =>
    asUser(async () => {
      const isCollected = button.getAttribute("aria-pressed") !== "true";
      const told = request("/site/collectArticle", { articleId: id, isCollected }).then(() =>
        isCollected ? "已收藏" : "已取消收藏",
      );
      app.post("toast", { message: await told.catch(({ message }) => message) });
      refresh();
    }),
  share({ title, summary }) {
    app.post("share", { linkTitle: title, linkContent: summary, linkUrl: location.href.split("&from=")[0] });
  },
});

showPages({
  ArticleShare: {
    title: "文章详情",
    forUser: true,
    async view({ articleId }) {
      const article = await request(`/site/article?articleId=${encodeURIComponent(articleId)}`);
      const { title, summary, postDate, readingQuantity, articleType, isCollected } = article;
      return `
        <article class="text">
          <h1>${plain(title)}</h1>
          <div class="row spread">
            <span class="faint">岚石基金 · ${postDate.slice(0, 16)} · ${readingQuantity} 阅读</span>
            <span class="tag">${plain(articleType[0])}</span>
          </div>
          <p class="body" style="padding: 12px 14px; border-radius: 8px; background: #f7f7f7">${plain(summary)}</p>
          ${textOf(title).split("\n\n").map(paragraph).join("")}
          <div class="buttons">
            <button class="quiet" data-do="collect" data-id="${article.articleId}" aria-pressed="${isCollected}">${isCollected ? "已收藏" : "收藏"}</button>
            <button class="quiet" data-do="share" data-title="${plain(title)}"
              data-summary="${plain(summary)}">分享给朋友</button>
          </div>
          <p class="note" style="margin: 16px 0 0">以上内容仅供参考，不构成投资建议。基金有风险，投资需谨慎。</p>
        </article>`;
    },
  },
  aboutApp: textPage(
    "了解岚石",
    `岚石基金成立于 2008 年，是一家专注于公募基金管理的资产管理公司，为个人投资者提供货币、债券、混合、股票、指数和养老等各类基金。

## 我们相信

长期主义不是口号，而是每一次决策的出发点。

把复杂的事情讲清楚，是对持有人最基本的尊重。

## 橙舟

橙舟是岚石基金面向个人投资者的官方应用。您可以在这里开户、买卖基金、制定定投计划，也可以随时找到我们的客服。`,
  ),
  emergencyText: textPage(
    "橙舟应急处理提示",
    `当橙舟因网络、设备或系统升级等原因暂时无法使用时，您仍可以通过以下方式办理业务。

## 无法登录或交易

请先检查网络，并确认应用已更新到最新版本。仍有问题时，可登录岚石基金官方网站办理买入、赎回和查询。

## 交易时间内遇到紧急情况

请在交易日 15:00 前致电客服热线，由客服人员核实身份后协助处理。

## 账户安全

如发现账户异常或手机遗失，请立即联系客服冻结账户。岚石基金不会以任何理由向您索要密码或短信验证码。`,
  ),
});
