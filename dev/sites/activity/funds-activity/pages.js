import { app, onPress, plain, request, showPages } from "/sites/shared/app.js";
import { changeOf } from "/sites/shared/figures.js";

async function union() {
  const { totalFundList } = await request("/market/fund/all");
  const picked = totalFundList
    .filter(({ cashFundCode, purchasable, name }) => !cashFundCode && purchasable && name.endsWith("A"))
    .sort((one, two) => (two.threeYearChange ?? 0) - (one.threeYearChange ?? 0))
    .slice(0, 6);
  return `
    <section class="banner">
      <h1>大拿选基</h1>
      <p>六位研究员，一份经得起时间的名单</p>
    </section>
    <section class="card">
      <div class="list">
        ${picked
          .map(
            ({ code, name, threeYearChange }) => `
              <div class="row spread" data-do="fund" data-code="${code}" data-name="${plain(name)}">
                <div class="grow"><h3>${plain(name)}</h3><span class="faint">${code}</span></div>
                <div style="text-align: right">${changeOf(threeYearChange)}<br /><span class="faint">近三年</span></div>
              </div>`,
          )
          .join("")}
      </div>
      <button class="wide" style="margin-top: 16px" data-do="addAll" data-codes="${picked.map(({ code }) => code).join()}">一键加自选</button>
    </section>
    <p class="note">过往业绩不预示未来表现</p>`;
}

/** Returns the advert of a new fund. */
async function newFund({ code }) {
  const fund = await request(`/market/fund/newIssuedDetail?productCode=${code}`);
  const facts = [
    ["募集期", fund.raiseStartEndTime],
    ["基金经理", fund.manager],
    ["认购费率", `${fund.tradeRate}%`],
  ];
  return `
    <section class="banner" style="padding: 36px 22px"><h1>${plain(fund.name)}</h1><p>${plain(fund.outline)}</p></section>
    <section class="card"><h2>为什么是现在</h2><p class="body" style="margin-top: 8px">${plain(fund.recommendOutline)}</p></section>
    <section class="card list">
      ${facts.map(([name, value]) => `<div class="row spread"><span class="faint">${name}</span><b>${plain(value)}</b></div>`).join("")}
    </section>
    <section class="card"><button class="wide" data-do="newFund" data-code="${plain(code)}">${fund.onSell ? "立即认购" : "预约提醒"}</button></section>
    <p class="note">基金有风险，投资需谨慎</p>`;
}

onPress({
  newFund: ({ code }) => app.ask("newDevelopFundDetail", { code }),
  addAll: ({ codes }) => app.ask("openFundUnionAddWatchList", { fundCodeList: codes.split(",") }),
});

/** Creates a page about an event or a lesson, with a button that leads into the app. */
const event = (title, note, points, button) => ({
  title,
  view: () => `
    <section class="banner" style="padding: 36px 22px"><h1>${title}</h1><p>${note}</p></section>
    <section class="card list">
      ${points.map(([heading, text]) => `<div><h3>${heading}</h3><p class="body">${text}</p></div>`).join("")}
    </section>
    <section class="card">${button}</section>
    <p class="note">基金有风险，投资需谨慎</p>`,
});

const go = (action, label) => `<button class="wide" data-do="go" data-action="${action}">${label}</button>`;

showPages({
  FundUnion: { title: "大拿选基", view: union },
  NewFund: { title: "新发基金", view: newFund },
  LongTerm: event(
    "长期投资，从容出发",
    "把时间变成朋友",
    [
      ["少做决定", "一年只在固定的几天检查组合，其余时间交给市场。"],
      ["留足现金", "半年的生活费放在活期里，投资才不会在低点被迫离场。"],
    ],
    go("entryTotalFunds", "看看基金"),
  ),
  AipCourse: event(
    "定投，让时间替你努力",
    "三分钟看懂定投",
    [
      ["为什么分批买", "价格低时买到更多份额，价格高时少买一些，平均下来成本更平滑。"],
      ["投多少合适", "每月结余的三分之一左右，跌了也不影响生活。"],
      ["什么时候停", "达到目标收益时分批赎回，而不是在下跌时停下。"],
    ],
    go("entryTotalFunds", "选一只开始定投"),
  ),
  RiskCourse: event(
    "风险测评，每年更新",
    "适合自己的，才拿得住",
    [["为什么要测", "收入、家庭和经验会变，能承受的波动也会变。测评结果决定了可以购买的产品范围。"]],
    go("entryRiskAssessment", "开始测评"),
  ),
  Welcome: event(
    "新人见面礼",
    "完成三步，领取 35 沐可",
    [
      ["1. 注册", "得 5 沐可"],
      ["2. 开户", "得 10 沐可"],
      ["3. 首次买入", "得 20 沐可"],
    ],
    go("WUZOMall", "查看我的沐可"),
  ),
  Salon: event(
    "基金经理线下沙龙",
    "和基金经理喝杯咖啡",
    [
      ["聊什么", "波动市里怎么控制回撤，以及您最关心的持仓。"],
      ["怎么参加", "每期 20 席，报名后由客服与您确认。"],
    ],
    go("customerService", "咨询报名"),
  ),
  Autumn: event(
    "秋日定投计划",
    "连续三期，多得 30 沐可",
    [["规则", "活动期内新建定投并成功扣款三期，次月发放奖励。"]],
    go("ownChoiceFunds", "从自选里挑一只"),
  ),
  CMBBindRule: {
    title: "绑卡签约详解",
    view: () => `
      <article class="text">
        <h1>银行卡签约详解</h1>
        <p>点击“下一步”后，将跳转到银行的应用完成签约。</p>
        <h2>1. 确认信息</h2><p>核对姓名、卡号和预留手机号，三者需与银行登记的一致。</p>
        <h2>2. 完成授权</h2><p>在银行应用中输入取款密码或使用指纹确认。</p>
        <h2>3. 返回橙舟</h2><p>签约成功后会自动返回，绑定结果通常在几秒内更新。</p>
      </article>`,
  },
});
