import { app, empty, plain, request } from "/sites/shared/app.js";
import { figures, profitOf } from "/sites/shared/figures.js";

export const holdingsOf = (fundGroup) =>
  request(`/holding/userHoldingSummary?withHoldingFundInfoList=true&fundGroup=${encodeURIComponent(fundGroup)}`);

const tag = (text) => (text ? `<span class="tag">${plain(text)}</span>` : "");

export const heldFund = (fund) => `
  <div data-do="holding" data-code="${fund.code}" data-name="${plain(fund.name)}">
    <div class="row spread"><h3>${plain(fund.name)}</h3><b>${fund.holdingAssets}</b></div>
    <p class="faint">${fund.code} ${[fund.accreditedLabel, fund.aipLabel, fund.channelLabel].map(tag).join(" ")}</p>
    ${figures([
      ["最新收益", profitOf(fund.latestProfit)],
      ["持仓收益", profitOf(fund.holdingProfit)],
      ["持仓收益率", profitOf(fund.holdingProfitRate)],
    ])}
    ${Number.parseFloat(fund.toBeConfirmedAmount) > 0 ? `<p class="faint">待确认 ${fund.toBeConfirmedAmount} 元</p>` : ""}
  </div>`;

/** Returns the user's holdings in a product group ("0" for all). If there are none, a button leads to `wayOn`. */
async function holdings(fundGroup, { wayOn = "FundList" } = {}) {
  const { userHoldingData, holdingFundInfoList, accreditedFundInfoList } = await holdingsOf(fundGroup);
  const funds = [...holdingFundInfoList, ...accreditedFundInfoList];
  if (funds.length === 0) return empty("暂未持有该类产品", "去看看", "open", `#/${wayOn}`);
  return `
    <section class="card">
      <p class="faint">总资产(元)</p>
      <p class="number">${userHoldingData.totalHolding}</p>
      ${figures([
        ["最新收益", profitOf(userHoldingData.latestProfit)],
        ["持仓收益", profitOf(userHoldingData.holdingProfit)],
        ["累计收益", profitOf(userHoldingData.totalProfit)],
      ])}
    </section>
    <section class="card list">${funds.map(heldFund).join("")}</section>
    <p class="note">${plain(userHoldingData.updateState)}</p>`;
}

const groups = {
  1: { title: "泉钱袋", wayOn: "spareCash" },
  2: { title: "基金产品" },
  3: { title: "养老产品", wayOn: "Pension" },
  4: { title: "高端理财", wayOn: "PrivatePlacementFundList" },
};

export const holdingActions = {
  holding: ({ code, name }) => app.ask("entryHoldingDetail", { code, name }),
};

export const holdingPages = {
  HybirdHoldingDetail: { title: "全部持仓", forUser: true, view: () => holdings("0") },
  FundInfo: {
    title: ({ fundGroup }) => groups[fundGroup]?.title ?? "我的持仓",
    forUser: true,
    view: ({ fundGroup = "0" }) => holdings(fundGroup, groups[fundGroup]),
  },
};
