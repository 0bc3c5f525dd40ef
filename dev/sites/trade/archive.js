/*
 * Builds the archive page of one fund, whose tabs all draw on a single reply of
 * /market/fund/overview. The page address carries the fund code and the tab number, and each tab
 * button holds the same address with another number, so no choice of tab is stored here. The
 * chosen view picks its part of the reply, turns records into rows with the small builders, and
 * mostly wraps them in a card.
 */
import { plain, request } from "/sites/shared/app.js";
import { changeOf } from "/sites/shared/figures.js";

/**
 * Title and rows go in as HTML, so texts must be escaped before they get here. An empty array
 * joins to "", which brings up the placeholder.
 */
const card = (title, rows) => `
  <section class="card">
    <h2>${title}</h2>
    <div class="list" style="margin-top: 12px">${rows.join("") || '<p class="faint">暂无数据</p>'}</div>
  </section>`;

const fact = ({ title, value }) => `
  <div class="row spread" style="align-items: flex-start">
    <span class="faint" style="flex: 0 0 92px">${plain(title)}</span><span class="grow body">${plain(value)}</span>
  </div>`;

/**
 * Escapes name and beneath, but inserts value as HTML.
 */
const line = (name, value, beneath = "") => `
  <div class="row spread">
    <span class="grow">${plain(name)}<br /><span class="faint">${plain(beneath)}</span></span>
    <span>${value}</span>
  </div>`;

/**
 * The return passes through Number because changeOf calls toFixed, which a string lacks: "12.5"
 * becomes +12.50%.
 */
const manager = ({ manager: { name, avatar, summary }, takeUpDate, returnOnTenure, tenureDays }) => `
  <section class="card">
    <div class="row">
      <img src="${avatar}" alt="" class="avatar" />
      <div class="grow"><h2>${plain(name)}</h2><span class="faint">${takeUpDate}-至今 · ${plain(tenureDays)}</span></div>
      ${changeOf(Number(returnOnTenure))}
    </div>
    <p class="body" style="margin-top: 12px">${plain(summary)}</p>
  </section>`;

const share = ({ name, percent }) => line(name, `${percent}%`);
const position = ({ name, code, percent }) => line(name, `${percent}%`, code);

const documentRow = ({ title, date, url }) => `
  <div data-do="document" data-title="${plain(title)}" data-url="${url}">
    <h3>${plain(title)}</h3><span class="faint">${date}</span>
  </div>`;

/**
 * Ties each title to its rows and to the builder for them. A part with missing or empty rows gives
 * "", so it leaves no empty card. Only industryData may be absent as an object; assetData is read
 * directly and must exist.
 */
function holdings({ assetData, industryData, top10Stocks, top10Funds, topBonds }) {
  const parts = [
    ["资产配置", assetData.compose, share],
    ["行业分布", industryData?.industryComposeWhole, share],
    ["重仓股票", top10Stocks, position],
    ["重仓基金", top10Funds, position],
    ["重仓债券", topBonds, share],
  ];
  return parts.map(([title, rows, row]) => (rows?.length ? card(title, rows.map(row)) : "")).join("");
}

/** The tabs in their order, with their views. A view gets the whole reply of /market/fund/overview. */
const tabs = [
  ["概况", ({ archiveData }) => `<section class="card list">${archiveData.data.map(fact).join("")}</section>`],
  ["经理", ({ managerTabData }) => managerTabData.fundArchiveManagerSet.map(manager).join("")],
  ["持仓", ({ holding }) => (holding ? holdings(holding) : card("持仓", []))],
  ["公告", ({ notices }) => card("公告", notices.map(documentRow))],
  [
    "分红",
    ({ bonus }) =>
      card(
        "每10份派息",
        bonus.map(({ registrationDate, tenDividend }) => line(registrationDate, tenDividend)),
      ),
  ],
];

async function archive({ code, num = "0" }) {
  const overview = await request(`/market/fund/overview?productCode=${code}`);
  // The address gives num as text, so it needs Number for the strict comparison with the index.
  const buttons = tabs.map(
    ([title], index) => `
      <button class="${index === Number(num) ? "" : "quiet"}" style="padding: 6px 12px"
        data-do="turn" data-address="#/RecordHome?num=${index}&code=${plain(code)}">${title}</button>`,
  );
  // Text works as an array index, so "2" finds the holdings, and a number past the end, such as
  // "9", falls back to the first tab.
  const [, view] = tabs[num] ?? tabs[0];
  return `<div class="row spread" style="margin: 12px">${buttons.join("")}</div>${view(overview)}`;
}

export const archivePages = { RecordHome: { title: "基金档案", view: archive } };
