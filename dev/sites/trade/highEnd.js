import { app, empty, plain, refresh, request, requestIfInvestor } from "/sites/shared/app.js";
import { changeOf, figures, profitOf } from "/sites/shared/figures.js";
import { holdingsOf } from "./holdings.js";

const UNDER_REVIEW = "2";

const adviserCard = `
  <section class="card"><button class="wide quiet" data-do="adviser">联系专属顾问</button></section>
  <p class="note">私募产品仅向特定合格投资者推介</p>`;

async function client() {
  return (await requestIfInvestor("/retail/member/info"))?.clientInfo;
}

const productCard = ({ code, name, strategy, from, opens, fromStartChange }) => `
  <section class="card" data-do="open" data-address="#/PrivatePlacementFundDetail?code=${code}" data-title="高端理财">
    <h2>${plain(name)}</h2>
    <p class="faint" style="margin-top: 6px"><span class="tag">${strategy}</span> ${from / 10_000} 万起 · ${opens}</p>
    <p style="margin-top: 8px">${changeOf(fromStartChange)} <span class="faint">成立以来</span></p>
  </section>`;

/** Returns the list of high-end products, which only accredited investors may see. */
async function products() {
  const { accreditedInvestor, accreditedApprovalStatus } = (await client()) ?? {};
  const banner = `
    <section class="banner gold"><h2>高端理财</h2><p>面向合格投资者，一对一专属服务</p></section>`;
  if (accreditedInvestor) {
    const all = await request("/site/highEndProducts");
    return banner + all.map(productCard).join("") + adviserCard;
  }
  const isUnderReview = accreditedApprovalStatus === UNDER_REVIEW;
  return `
    ${banner}
    <section class="card">
      <h2>${isUnderReview ? "合格投资者认证审核中" : "认证后查看产品"}</h2>
      <p class="body" style="margin-top: 8px">${isUnderReview ? "审核一般需要两个工作日，通过后即可查看产品。" : "高端理财产品仅向合格投资者展示。"}</p>
      ${isUnderReview ? "" : '<button class="wide" style="margin-top: 14px" data-do="open" data-address="#/PrivatePlacementRegisteExplain" data-title="合格投资者认证">去认证</button>'}
    </section>
    ${adviserCard}`;
}

/** Returns a high-end product, with the user's holding of it. */
async function product({ code }) {
  const [all, { accreditedFundInfoList }] = await Promise.all([request("/site/highEndProducts"), holdingsOf("4")]);
  const found = all.find((one) => one.code === code);
  if (!found) return empty("没有找到该产品", "返回", "close");
  const { name, nav, navDate, yearChange, fromStartChange, from, opens, strategy } = found;
  const held = accreditedFundInfoList.find((fund) => fund.code === code);
  return `
    <section class="card">
      <h1>${plain(name)}</h1>
      <p class="faint" style="margin-top: 6px">${code} <span class="tag">${strategy}</span> ${from / 10_000} 万起 · ${opens}</p>
      ${figures([
        [`净值(${navDate.slice(5)})`, nav.toFixed(4)],
        ["近一年", changeOf(yearChange)],
        ["成立以来", changeOf(fromStartChange)],
      ])}
    </section>
    ${held ? holdingCard(held) : ""}
    ${adviserCard}`;
}

const holdingCard = ({ code, name, holdingAssets, latestProfit, holdingProfit }) => `
  <section class="card" data-do="holding" data-code="${code}" data-name="${plain(name)}">
    <h2>我的持仓</h2>
    ${figures([
      ["资产(元)", holdingAssets],
      ["最新收益", profitOf(latestProfit)],
      ["持仓收益", profitOf(holdingProfit)],
    ])}
  </section>`;

async function sale({ code }) {
  const { accreditedFundInfoList } = await holdingsOf("4");
  const held = accreditedFundInfoList.find((fund) => fund.code === code);
  if (!held) return empty("您未持有该产品", "返回", "close");
  return `
    ${holdingCard(held)}
    <section class="card"><p class="body">转换和卖出由专属顾问在产品开放日为您办理。</p></section>
    ${adviserCard}`;
}

async function accreditation() {
  const { accreditedInvestor, accreditedApprovalStatus } = (await client()) ?? {};
  const status = accreditedInvestor ? "您已是合格投资者" : accreditedApprovalStatus === UNDER_REVIEW && "审核中";
  return `
    <article class="text">
      <h1>合格投资者认证</h1>
      <p>购买高端理财产品前，需要先完成合格投资者认证。</p>
      <h2>认证条件</h2>
      <p>家庭金融净资产不低于 300 万元，或近三年年均收入不低于 40 万元，并具有两年以上投资经历。</p>
      <h2>需要的材料</h2>
      <p>资产证明或收入证明。提交申请后，专属顾问会与您联系，审核一般需要两个工作日。</p>
      <button class="wide" style="margin-top: 30px" data-do="applyAccreditation" ${status ? "disabled" : ""}>${status || "申请认证"}</button>
    </article>`;
}

const explanation = { title: "合格投资者认证", forUser: true, view: accreditation };

export const highEndActions = {
  adviser: () => app.ask("callAdviser", { adviser: "https://work.weixin.qq.com/kfid/example" }),
  /** Applies for accreditation. The app first opens the steps that the user still needs before trading. */
  applyAccreditation: () =>
    app.ask("checkAccountState", { riskLevel: 0 }, async () => {
      const told = request("/site/applyAccreditation", {}).then(() => "申请已提交，请耐心等待审核");
      app.post("toast", { message: await told.catch(({ message }) => message) });
      refresh();
    }),
};

export const highEndPages = {
  PrivatePlacementFundList: { title: "高端理财", inTab: true, forUser: true, view: products },
  PrivatePlacementFundDetail: { title: "高端理财", forUser: true, view: product },
  RedeemAndConvert: { title: "转换/卖出", forUser: true, view: sale },
  PrivatePlacementRegisteExplain: explanation,
  PrivatePlacementBrowserExplain: explanation,
};
