import { app, empty, plain, request } from "/sites/shared/app.js";
import { amountOf, figures, profitOf } from "/sites/shared/figures.js";

const progress = ({ name, goal, value, profit, totalApplyMoney }) => `
  <p class="faint">${plain(name)}</p>
  <progress value="${value}" max="${goal.amount}" aria-label="已完成 ${Math.floor((value / goal.amount) * 100)}%"></progress>
  ${figures([
    ["已存下(元)", amountOf(value)],
    ["目标(元)", amountOf(goal.amount)],
    ["持仓收益", profitOf(profit)],
  ])}
  <p class="faint" style="margin-top: 10px">累计投入 ${amountOf(totalApplyMoney)} 元 · 目标日 ${goal.until}</p>`;

const heading = ({ goal, status }) =>
  `<div class="row spread"><h2>${plain(goal.title)}</h2><span class="tag">${plain(status)}</span></div>`;

const goalCard = (plan) => `
  <section class="card" data-do="open" data-title="智投计划"
    data-address="#/mindDetail?code=${plan.code}&protocolNo=${plan.protocolNo}&tradeType=${plan.tradeType}">
    ${heading(plan)}${progress(plan)}
  </section>`;

async function goals({ onlyCode }) {
  const plans = await request("/site/goals");
  const shown = plans.filter(({ code }) => !onlyCode || code === onlyCode);
  return `
    <section class="banner"><h2>目标智投</h2><p>为一件重要的事，每月存一点</p></section>
    ${shown.map(goalCard).join("") || `<section class="card"><p class="body">您还没有目标智投计划</p><button class="wide" style="margin-top: 14px" data-do="go" data-action="entryTotalFunds">看看基金</button></section>`}
    <p class="note">目标金额不构成收益承诺</p>`;
}

const debit = ({ aipResult, applyMoney, tradeDate }) => `
  <div class="row spread"><span class="grow">${plain(aipResult)}<br /><span class="faint">${tradeDate}</span></span>${amountOf(applyMoney)}</div>`;

function nextDebit({ nextDebitDay, matched }) {
  if (nextDebitDay) return `下次扣款 ${nextDebitDay}`;
  return matched ? "暂无扣款安排" : "基金超出您的风险等级，不再扣款";
}

async function goal({ protocolNo }) {
  const plan = (await request("/site/goals")).find((one) => one.protocolNo === protocolNo);
  if (!plan) return empty("没有找到该计划", "返回", "close");
  const debits = await request(`/aip/aipDetailRecords?protocolNo=${encodeURIComponent(protocolNo)}&pageNum=1`);
  return `
    <section class="card">${heading(plan)}${progress(plan)}</section>
    <section class="card">
      <p class="body">${plain(plan.aipContent)}</p>
      <p class="faint">${nextDebit(plan)} · 计划终止后才可以卖出份额</p>
      <button class="wide quiet" style="margin-top: 14px" data-do="managePlan" data-code="${plan.code}"
        data-name="${plain(plan.name)}" data-plan="${plan.protocolNo}" data-type="${plan.tradeType}">修改、暂停或终止</button>
    </section>
    <section class="card"><h2>最近扣款</h2><div class="list" style="margin-top: 12px">${debits.map(debit).join("") || '<p class="faint">暂无扣款</p>'}</div></section>`;
}

export const goalActions = {
  managePlan: ({ code, name, plan, type }) =>
    app.ask("entryAIPDetail", { code, name, planId: plan, tradeType: Number(type) }),
};

export const goalPages = {
  GoalWin: { title: "目标智投", inTab: true, forUser: true, view: goals },
  mindDetail: { title: "智投计划", forUser: true, view: goal },
};
