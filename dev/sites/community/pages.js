import { app, asUser, onPress, plain, request, showPages } from "/sites/shared/app.js";
import { threads, topics } from "./threads.js";

const avatar = (name, colour) => `<span class="avatar" style="background: ${colour}">${plain(name[0])}</span>`;

function threadCard({ id, author, colour, time, topic, title, text, likes, replies }) {
  return `
    <div class="card" data-do="open" data-address="#/discussionDetail?id=${id}" data-title="讨论">
      <div class="row">${avatar(author, colour)}
        <div class="grow"><h3>${plain(author)}</h3><span class="faint">${time}</span></div>
        <span class="tag">${topic}</span>
      </div>
      <h2 style="margin-top: 10px">${plain(title)}</h2>
      <p class="body" style="margin-top: 4px; display: -webkit-box; -webkit-line-clamp: 2; -webkit-box-orient: vertical; overflow: hidden">${plain(text)}</p>
      <p class="faint" style="margin-top: 10px">${likes} 人赞同 · ${replies.length} 条回复</p>
    </div>`;
}

const header = (chosen) => `
  <header class="page">
    ${[
      ["home", "推荐"],
      ["topics", "话题"],
    ]
      .map(([page, label]) => `<a href="#/${page}" ${page === chosen ? 'class="chosen"' : ""}>${label}</a>`)
      .join("")}
  </header>`;

/** Returns a thread, or the board of a fund if `id` is the fund's code. */
function discussion({ id }) {
  const thread = threads.find((candidate) => candidate.id === id);
  return thread ? threadPage(thread) : fundBoard(String(id).padStart(6, "0"));
}

async function fundBoard(code) {
  const { totalFundList } = await request("/market/fund/all");
  const fund = totalFundList.find((candidate) => candidate.code === code);
  if (!fund) throw new Error("讨论不存在或已删除");
  return `
    <section class="card" data-do="fund" data-code="${code}" data-name="${plain(fund.name)}">
      <h2>${plain(fund.name)}</h2><p class="faint">${code} · 持有人讨论区</p>
    </section>
    ${threads.map(threadCard).join("")}
    <p class="note">内容为用户个人观点，不构成投资建议</p>`;
}

function threadPage(thread) {
  return `
    <article class="text" style="min-height: 0; padding-top: calc(var(--top) + 20px)">
      <h1>${plain(thread.title)}</h1>
      <div class="row">${avatar(thread.author, thread.colour)}
        <div class="grow"><h3>${plain(thread.author)}</h3><span class="faint">${thread.time}</span></div>
      </div>
      ${thread.text
        .split("\n\n")
        .map((paragraph) => `<p>${plain(paragraph)}</p>`)
        .join("")}
      <button class="quiet" data-do="like" data-likes="${thread.likes}">赞同 ${thread.likes}</button>
    </article>
    <section class="card">
      <h3>全部回复</h3>
      <div class="list replies" style="margin-top: 12px">
        ${thread.replies.map(reply).join("")}
      </div>
    </section>
    <section class="card row">
      <input class="grow" placeholder="友善的回复，从这里开始" maxlength="200" />
      <button data-do="reply">发送</button>
    </section>
    <p class="note">内容为用户个人观点，不构成投资建议</p>`;
}

const reply = ([name, colour, text]) => `
  <div class="row" style="align-items: flex-start">${avatar(name, colour)}
    <div class="grow"><span class="faint">${plain(name)}</span><p class="body">${plain(text)}</p></div>
  </div>`;

/** Returns the messages about the user's posts. Type "10" is about likes, "11" new followers, "12" comments. */
async function notices({ messageType }) {
  const messages = await request(`/retail/inbox/listSystemMessage?pageNum=1&pageSize=20&msgType=${messageType}`);
  if (messages.length === 0) return '<p class="empty">暂无互动消息</p>';
  const rows = messages.map(
    ({ messageContent, messageDate }) => `
      <div><p class="body">${plain(messageContent)}</p><span class="faint">${plain(messageDate)}</span></div>`,
  );
  return `<section class="card list">${rows.join("")}</section>`;
}

onPress({
  like({ likes }, button) {
    asUser(() => {
      button.textContent = `已赞同 ${Number(likes) + 1}`;
      button.disabled = true;
    });
  },
  reply(_, button) {
    const input = button.parentElement.querySelector("input");
    if (!input.value.trim()) return app.post("toast", { message: "请输入回复内容" });
    asUser(() => {
      document.querySelector(".replies").insertAdjacentHTML("beforeend", reply(["我", "#ef3c34", input.value]));
      input.value = "";
    });
  },
});

/** The app keeps this page open behind other tabs. Once the page is in view, the community's news counts as seen. */
const tabWatch = new IntersectionObserver(([{ isIntersecting }]) => {
  if (isIntersecting && app.token) request("/site/readCommunity", {});
});
tabWatch.observe(document.body);

showPages({
  home: {
    title: "社区",
    inTab: true,
    view: () => `
      ${header("home")}
      <div class="banner" style="margin-top: 4px">
        <h2>基金经理面对面</h2>
        <p>本周四 20:00 · 波动市里，长期主义怎么落地</p>
      </div>
      ${threads.map(threadCard).join("")}
      <p class="note">内容为用户个人观点，不构成投资建议</p>`,
  },
  topics: {
    title: "话题",
    inTab: true,
    view: () => `
      ${header("topics")}
      <div class="grid">
        ${topics.map(([name, note]) => `<div class="card"><h3># ${name}</h3><p class="faint">${note}</p></div>`).join("")}
      </div>`,
  },
  discussionDetail: { title: "讨论", view: discussion },
  communityMsgList: { title: "互动消息", forUser: true, view: notices },
});
