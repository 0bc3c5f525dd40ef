import { app, loginCard, plain, request } from "/sites/shared/app.js";

/** A page about what the user has, which asks for a login first. */
const forUser = (title, view, bar = true) => ({
  title,
  bar,
  forUser: true,
  view: (parameters) => (app.token ? view(parameters) : loginCard),
});

const orderRow = ({ orderNo, name, typeStr, amount, state, tradeDate, inProcess }) => `
  <div class="row spread" data-do="order" data-no="${orderNo}">
    <div class="grow"><h3>${plain(typeStr)} · ${plain(name)}</h3><span class="faint">${tradeDate}</span></div>
    <div style="text-align: right">
      ${plain(amount)}<br /><span class="faint" ${inProcess ? 'style="color: var(--orange)"' : ""}>${plain(state)}</span>
    </div>
  </div>`;

async function transactions() {
  const { orderList } = await request("/trade/orderList");
  if (orderList.length === 0) return '<p class="empty">暂无交易记录</p>';
  return `<section class="card list">${orderList.map(orderRow).join("")}</section>`;
}

async function earnings() {
  const { userHoldingData } = await request("/holding/userHoldingSummary");
  const figures = [
    ["总资产(元)", userHoldingData.totalHolding],
    ["昨日收益(元)", userHoldingData.latestProfit],
    ["持有收益(元)", userHoldingData.holdingProfit],
    ["累计收益(元)", userHoldingData.totalProfit],
  ];
  return `
    <div class="grid">
      ${figures
        .map(
          ([label, value]) =>
            `<section class="card"><p class="faint">${label}</p><p style="font-size: 19px; font-weight: 600">${plain(value)}</p></section>`,
        )
        .join("")}
    </div>
    <p class="note">${plain(userHoldingData.updateState)}</p>`;
}

async function plans({ code, protocolNo, onlyCode }) {
  const all = await request("/site/goals");
  const shown = all.filter((plan) =>
    protocolNo ? plan.protocolNo === protocolNo : !(code ?? onlyCode) || plan.code === (code ?? onlyCode),
  );
  if (shown.length === 0) return '<p class="empty">暂无目标投计划</p>';
  return shown
    .map(
      ({ planName, name, status, aipContent, investedTimes }) => `
        <section class="card">
          <div class="row spread"><h2>${plain(planName)}</h2><span class="tag">${plain(status)}</span></div>
          <p class="body" style="margin-top: 8px">${plain(name)}</p>
          <p class="faint">${plain(aipContent)} · 已扣款 ${investedTimes} 期</p>
        </section>`,
    )
    .join("");
}

export const recordPages = {
  TransactionRecord: forUser("交易流水", transactions),
  EarningsDetail: forUser("收益明细", earnings),
  HybirdHoldingDetail: forUser("全部持仓", earnings),
  GoalWin: forUser("目标智投", plans, false),
  mindDetail: forUser("智投计划", plans),
};
