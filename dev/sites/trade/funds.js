import { changeOf, plain, request } from "/sites/shared/app.js";

const fundRow = ({ code, name, labels = [], yearChange }) => `
  <div class="row" data-do="fund" data-code="${code}" data-name="${plain(name)}">
    <div class="grow">
      <h3>${plain(name)}</h3>
      <span class="faint">${code} ${labels.map((label) => `<span class="tag">${plain(label)}</span>`).join(" ")}</span>
    </div>
    <div style="text-align: right">${changeOf(yearChange)}<br /><span class="faint">近一年</span></div>
  </div>`;

const newsRow = ({ articleId, title, summary, postDate, thumbnail }) => `
  <div class="row" data-do="article" data-id="${articleId}" data-title="${plain(title)}">
    <div class="grow">
      <h3>${plain(title)}</h3>
      <p class="faint">${plain(summary)}</p>
      <p class="faint">${postDate.slice(0, 10)}</p>
    </div>
    <img src="${thumbnail}" alt="" style="width: 88px; height: 66px; border-radius: 6px; object-fit: cover" />
  </div>`;

async function fundsWhere(test) {
  const { totalFundList } = await request("/market/fund/all");
  return totalFundList.filter(test);
}

/** Cash products: what a balance earns while it waits. */
async function spareCash() {
  const funds = await fundsWhere(({ cashFundCode, purchasable }) => cashFundCode && purchasable);
  const [first, ...others] = funds.sort((one, two) => two.sevenDayAnnualYield - one.sevenDayAnnualYield);
  return `
    <section class="banner">
      <h2>闲钱，也要好好工作</h2>
      <p>随买随取，每天看得见收益</p>
    </section>
    <section class="card" data-do="fund" data-code="${first.code}" data-name="${plain(first.name)}">
      <h3>${plain(first.name)}</h3>
      <p class="number rise" style="margin-top: 8px">${first.sevenDayAnnualYield.toFixed(3)}%</p>
      <p class="faint">七日年化 · 万份收益 ${first.dailyYieldBp.toFixed(4)} 元</p>
      <button class="wide" style="margin-top: 14px">转入</button>
    </section>
    <section class="card">
      <h2>更多活期产品</h2>
      <div class="list" style="margin-top: 12px">${others.slice(0, 5).map(fundRow).join("")}</div>
    </section>
    <p class="note">货币基金不等同于银行存款，不保证一定盈利</p>`;
}

const privateFunds = [
  ["岚石远山 1 号集合资产管理计划", "混合类", "100 万起", "每季度开放"],
  ["岚石稳舟固收增强 3 号", "固定收益类", "30 万起", "每月开放"],
  ["岚石量化对冲 2 号", "混合类", "100 万起", "每月开放"],
];

const adviserCard = `
  <section class="card"><button class="wide quiet" data-do="adviser">联系专属顾问</button></section>
  <p class="note">私募产品仅向特定合格投资者推介</p>`;

const privateList = () => `
  <section class="banner gold">
    <h2>高端理财</h2>
    <p>面向合格投资者，一对一专属服务</p>
  </section>
  ${privateFunds
    .map(
      ([name, kind, minimum, opening]) => `
        <section class="card">
          <h2>${name}</h2>
          <p class="faint" style="margin-top: 6px"><span class="tag">${kind}</span> ${minimum} · ${opening}</p>
        </section>`,
    )
    .join("")}
  ${adviserCard}`;

async function privateFund({ code }) {
  const product = (await request("/site/highEndProducts")).find((one) => one.code === code);
  if (!product) return '<p class="empty">没有找到该产品</p>';
  const { name, nav, navDate, fromStartChange } = product;
  return `
    <section class="card">
      <h1>${plain(name)}</h1>
      <p class="faint" style="margin-top: 6px">${code}</p>
      <div class="row spread" style="margin-top: 14px">
        <span><b>${nav.toFixed(4)}</b><br /><span class="faint">单位净值(${navDate})</span></span>
        <span><b>${changeOf(fromStartChange)}</b><br /><span class="faint">成立以来</span></span>
      </div>
    </section>
    ${adviserCard}`;
}

const privateSale = ({ name }) => `
  <section class="card"><h2>${plain(name)}</h2><p class="body" style="margin-top: 8px">转换和卖出由专属顾问为您办理</p></section>
  ${adviserCard}`;

async function managerPage({ id }) {
  const manager = await request(`/site/manager?id=${id}`);
  const funds = manager.managingFunds.map(({ code, name, returnOnTenure }) => ({
    code,
    name,
    yearChange: returnOnTenure,
  }));
  return `
    <section class="card">
      <div class="row">
        <img src="${manager.avatar}" alt="" class="avatar" style="width: 60px; height: 60px" />
        <div class="grow"><h1>${plain(manager.name)}</h1><span class="faint">从业 ${manager.managingDays}</span></div>
      </div>
      <p class="body" style="margin-top: 12px">${plain(manager.summary)}</p>
      <div class="row spread" style="margin-top: 12px">
        <span><b>${manager.managingFundScale}</b><br /><span class="faint">在管规模</span></span>
        <span><b>${manager.managingFundCount} 只</b><br /><span class="faint">在管基金</span></span>
        <span><b>${plain(manager.skilledField)}</b><br /><span class="faint">擅长领域</span></span>
      </div>
    </section>
    <section class="card">
      <h2>在管基金</h2>
      <div class="list" style="margin-top: 12px">${funds.map(fundRow).join("").replaceAll("近一年", "任职回报")}</div>
    </section>`;
}

/** A page with the best funds of one kind. */
const fundList = (title, isMeant) => ({
  title,
  bar: true,
  view: async () => {
    const funds = await fundsWhere((fund) => !fund.cashFundCode && fund.purchasable && isMeant(fund));
    const best = funds.sort((one, two) => (two.yearChange ?? 0) - (one.yearChange ?? 0)).slice(0, 20);
    return `<section class="card list">${best.map(fundRow).join("")}</section>`;
  },
});

const isCalled = (word) => (fund) => fund.name.includes(word) || fund.type.includes(word);

export const fundPages = {
  FundList: fundList("精选基金", () => true),
  FundInfo: fundList("基金产品", () => true),
  Bonds: fundList("稳健债基", isCalled("债")),
  Pension: fundList("养老专区", isCalled("养老")),
  spareCash: { title: "活期理财", view: spareCash },
  CurrencyWallet: { title: "泉钱袋", view: spareCash, bar: true },
  PrivatePlacementFundList: { title: "高端理财", view: privateList },
  PrivatePlacementFundDetail: { title: "高端理财", view: privateFund },
  RedeemAndConvert: { title: "转换/卖出", view: privateSale },
  InformationList: {
    title: "资讯",
    view: async () => {
      const { newsInfoList } = await request("/market/news/productNews", {});
      return `<section class="card list">${newsInfoList.map(newsRow).join("")}</section>`;
    },
  },
  MangerFundsHome: { title: "基金经理", view: managerPage },
};
