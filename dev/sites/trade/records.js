import { app, plain, request } from "/sites/shared/app.js";
import { heldFund, holdingsOf } from "./holdings.js";

const orderRow = ({ orderNo, name, typeStr, amount, state, tradeDate, inProcess }) => `
  <div class="row spread" data-do="order" data-no="${orderNo}">
    <div class="grow"><h3>${plain(typeStr)} · ${plain(name)}</h3><span class="faint">${tradeDate}</span></div>
    <div class="right">
      ${plain(amount)}<br /><span class="faint" ${inProcess ? 'style="color: var(--orange)"' : ""}>${plain(state)}</span>
    </div>
  </div>`;

const DIRECT = "1";
const PAGE_SIZE = 50;

async function ordersOf(salerType, page) {
  const { orderList } = await request(`/trade/orderList?salerType=${salerType}&pageNum=${page}&pageSize=${PAGE_SIZE}`);
  const more = `
    <button class="wide quiet" data-do="moreOrders" data-saler="${salerType}" data-page="${page + 1}">更多</button>`;
  return orderList.map(orderRow).join("") + (orderList.length === PAGE_SIZE ? more : "");
}

async function transactions({ salerType = DIRECT }) {
  const orders = await ordersOf(salerType, 1);
  const turn = (label, type) => `
    <button class="${type === salerType ? "" : "quiet"}" data-do="turn" data-address="#/TransactionRecord?salerType=${type}">${label}</button>`;
  return `
    <div class="turns">${turn("岚石直销", DIRECT)}${turn("第三方", "2")}</div>
    <section class="card list">${orders || '<p class="faint">暂无交易记录</p>'}</section>`;
}

/** Creates a page with held funds or plans that don't suit the user's risk type. */
const unsuitable = (title, intro, list) => ({
  title,
  forUser: true,
  view: async () => `
    <section class="card"><h2>${title}</h2><p class="body" style="margin-top: 8px">${intro}</p></section>
    <section class="card list">${(await list()) || '<p class="faint">目前没有不匹配的产品</p>'}</section>
    <section class="card"><button class="wide" data-do="go" data-action="entryRiskAssessment">重新测评</button></section>`,
});

const planRow = ({ code, name, protocolNo, tradeType, aipContent }) => `
  <div data-do="managePlan" data-code="${code}" data-name="${plain(name)}" data-plan="${protocolNo}" data-type="${tradeType}">
    <h3>${plain(name)}</h3><span class="faint">${plain(aipContent)}</span>
  </div>`;

async function unsuitablePlans() {
  const [plans, goals] = await Promise.all([request("/aip/aipList?type=0"), request("/site/goals")]);
  return [...plans, ...goals]
    .filter(({ matched, statusCode }) => !matched && statusCode !== "C")
    .map(planRow)
    .join("");
}

async function unsuitableHoldings() {
  const { holdingFundInfoList } = await holdingsOf("0");
  return holdingFundInfoList
    .filter(({ matched }) => !matched)
    .map(heldFund)
    .join("");
}

export const recordActions = {
  async moreOrders({ saler, page }, button) {
    button.disabled = true;
    try {
      button.outerHTML = await ordersOf(saler, Number(page));
    } catch ({ message }) {
      app.post("toast", { message });
      button.disabled = false;
    }
  },
};

export const recordPages = {
  TransactionRecord: { title: "交易流水", forUser: true, view: transactions },
  holdingMatchRisk: unsuitable(
    "风险提示",
    "以下基金超过您目前的风险承受能力。已经持有的份额不受影响，仍可正常赎回或转换。",
    unsuitableHoldings,
  ),
  prohibitriskList: unsuitable(
    "风险不匹配的定投计划",
    "以下计划的基金超过您的风险承受能力，将不再扣款。您可以终止计划，或重新完成风险测评。",
    unsuitablePlans,
  ),
};
