/*
 * Builds the fund lists, the news list and the page of a fund manager, and supplies the fund row
 * and the full fund list to the cash page as well. Each list page loads its data when its view
 * runs, narrows or sorts it if needed, and maps it to rows. The rows carry data-do and the ids
 * that a press handler needs.
 */
import { plain, request } from "/sites/shared/app.js";
import { changeOf } from "/sites/shared/figures.js";

/**
 * Labels may be missing, and an absent yearChange is shown as "--". Otherwise yearChange must be a
 * number, as changeOf formats it with toFixed.
 */
export const fundRow = ({ code, name, labels = [], yearChange }) => `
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

/**
 * Returns the list unfiltered, including cash funds and funds that cannot be bought, so callers
 * must filter it themselves.
 */
export async function allFunds() {
  const { totalFundList } = await request("/market/fund/all");
  return totalFundList;
}

async function managerPage({ id }) {
  const manager = await request(`/site/manager?id=${id}`);
  // Puts the return over the manager's tenure into yearChange, so that fundRow can draw it. Its
  // caption would then be wrong, so the finished HTML has 近一年 replaced by 任职回报; changing the
  // caption in fundRow means changing that replacement too.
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

/** Creates a page with the best funds of one kind. */
const fundList = (title, isMeant) => ({
  title,
  view: async () => {
    // Leaves out cash funds, whatever the kind, and funds that cannot be bought. The filter also
    // makes a new array, so the sort below does not reorder the loaded list.
    const funds = (await allFunds()).filter((fund) => !fund.cashFundCode && fund.purchasable && isMeant(fund));
    // A missing yearChange counts as 0 and so ranks between gains and losses: 5, missing, -2. Only
    // the first 20 are kept.
    const best = funds.sort((one, two) => (two.yearChange ?? 0) - (one.yearChange ?? 0)).slice(0, 20);
    return `<section class="card list">${best.map(fundRow).join("")}</section>`;
  },
});

/**
 * Takes the word first and returns the test that fundList applies to each fund. A match in either
 * name or type is enough, so both must be present as text.
 */
const isCalled = (word) => (fund) => fund.name.includes(word) || fund.type.includes(word);

export const fundPages = {
  FundList: fundList("精选基金", () => true),
  Bonds: fundList("稳健债基", isCalled("债")),
  Pension: fundList("养老专区", isCalled("养老")),
  InformationList: {
    title: "资讯",
    // Keeps the order in which the back-end returns the articles.
    view: async () => {
      const { newsInfoList } = await request("/market/news/productNews", {});
      return `<section class="card list">${newsInfoList.map(newsRow).join("")}</section>`;
    },
  },
  MangerFundsHome: { title: "基金经理", view: managerPage },
};
