/*
 * Shows the cash account, its records and its upgrade, and offers other money-market funds beside
 * it. The pages read the account from /site/cashAccount each time they are drawn and keep no copy
 * between them. Buttons name an action in data-do: paying in and taking out are handed to the app,
 * while the upgrade goes to the back-end. Paying in and upgrading end with refresh, so that the
 * page shows new figures.
 */
import { app, plain, refresh, request, requestIfInvestor } from "/sites/shared/app.js";
import { amountOf, figures, profitOf } from "/sites/shared/figures.js";
import { allFunds, fundRow } from "./funds.js";

/**
 * Stands for the account's own fund in both trades, and separates that fund from the others on the
 * page 活期理财.
 */
const CASH_FUND = "000002";

const note = '<p class="note">货币基金不等同于银行存款，不保证一定盈利</p>';

/**
 * Takes an account or a fund, as both carry these two fields. They must be numbers for toFixed:
 * 2.1 is shown as 2.100%.
 */
const yields = ({ sevenDayAnnualYield, dailyYieldBp }) =>
  `七日年化 ${sevenDayAnnualYield.toFixed(3)}% · 万份收益 ${dailyYieldBp.toFixed(4)} 元`;

/**
 * Only a rise needs a sign added, since the formatter writes the minus itself: 100 gives +100.00
 * and -50 gives -50.00.
 */
const flow = ({ title, amount, at, orderNo, isDone }) => `
  <div class="row spread" data-do="order" data-no="${orderNo}">
    <span class="grow">${plain(title)}<br /><span class="faint">${at.slice(0, 16)}</span></span>
    <span class="right">${amount > 0 ? "+" : ""}${amountOf(amount)}${isDone ? "" : '<br /><span class="faint">处理中</span>'}</span>
  </div>`;

/**
 * The button 转出 depends on usable, not on balance, so it can be disabled while the balance is
 * above zero.
 */
const balance = (account) => `
  <section class="card">
    <p class="faint">${plain(account.name)} · 余额(元)</p>
    <p class="number">${amountOf(account.balance)}</p>
    <p class="faint">${yields(account)}</p>
    ${figures([
      ["最新收益", profitOf(account.latestProfit)],
      ["累计收益", profitOf(account.totalProfit)],
      ["待确认", amountOf(account.pending)],
    ])}
    <div class="buttons">
      <button class="quiet" data-do="takeCash" data-name="${plain(account.name)}" ${account.usable > 0 ? "" : "disabled"}>转出</button>
      <button data-do="addCash">转入</button>
    </div>
  </section>`;

/**
 * Uses request, not requestIfInvestor, because this page has nothing to show without an account.
 * The upgrade card appears only while an amount above zero is left to upgrade.
 */
async function wallet() {
  const account = await request("/site/cashAccount");
  const records = account.records.map(flow).join("") || '<p class="faint">暂无转入转出记录</p>';
  return `
    ${account.upgradable > 0 ? upgradeCard(account) : ""}
    ${balance(account)}
    <section class="card"><h2>资金明细</h2><div class="list" style="margin-top: 12px">${records}</div></section>
    ${note}`;
}

const upgradeCard = ({ upgradable }) => `
  <section class="card row spread" data-do="open" data-address="#/CurrencyChange" data-title="升级泉钱袋">
    <span class="grow">泉钱袋升级啦<br /><span class="faint">原泉钱袋中还有 ${amountOf(upgradable)} 元</span></span>
    <button>去升级</button>
  </section>`;

/** Returns the page 活期理财, with the cash account and other money-market funds. */
async function spareCash() {
  // Both requests run at once. The account may be empty, in which case the page offers the fund
  // itself in place of a balance.
  const [account, funds] = await Promise.all([requestIfInvestor("/site/cashAccount"), allFunds()]);
  const cashFunds = funds.filter(({ cashFundCode, purchasable }) => cashFundCode && purchasable);
  // The search covers only purchasable cash funds, so CASH_FUND must be among them whenever there
  // is no account; the page then reads its name and yields.
  const own = cashFunds.find(({ code }) => code === CASH_FUND);
  // Sorts the new array that filter returns, highest yield first, so 2.1 stands before 1.8. The
  // page shows the first five.
  const others = cashFunds
    .filter(({ code }) => code !== CASH_FUND)
    .sort((one, two) => two.sevenDayAnnualYield - one.sevenDayAnnualYield);
  return `
    <section class="banner"><h2>闲钱，也要好好工作</h2><p>随买随取，每天看得见收益</p></section>
    ${
      account
        ? `${balance(account)}
          <section class="card"><button class="wide quiet" data-do="open" data-address="#/CurrencyWallet" data-title="泉钱袋">查看资金明细</button></section>`
        : `<section class="card">
            <h3>${plain(own.name)}</h3>
            <p class="faint">${yields(own)}</p>
            <button class="wide" style="margin-top: 14px" data-do="addCash">转入</button>
          </section>`
    }
    <section class="card">
      <h2>更多活期产品</h2>
      <div class="list" style="margin-top: 12px">${others.slice(0, 5).map(fundRow).join("")}</div>
    </section>
    ${note}`;
}

/**
 * Reads the amount again instead of taking it from the card, so a second visit after an upgrade
 * can show that nothing is left.
 */
async function upgrade() {
  const { upgradable } = await request("/site/cashAccount");
  return `
    <article class="text">
      <h1>升级泉钱袋</h1>
      <p>升级后，泉钱袋的资金转入岚石禾润货币E，买基金时直接支付，赎回也更快到账。</p>
      <h2>收益不中断</h2><p>下一个交易日完成转换，转换期间每天都有收益。</p>
      <h2>随时可取</h2><p>单日 1 万元以内可以快速赎回，其余部分下一个交易日到账。</p>
      <h2>${upgradable > 0 ? `待升级 ${amountOf(upgradable)} 元` : "没有待升级的资金"}</h2>
      ${upgradable > 0 ? '<button class="wide" data-do="upgrade">立即升级</button>' : '<button class="wide" data-do="open" data-address="#/CurrencyWallet" data-title="泉钱袋">查看泉钱袋</button>'}
    </article>`;
}

export const cashActions = {
  addCash: () => app.ask("fundTrade", { code: CASH_FUND, riskLevel: 0 }, refresh),
  takeCash: ({ name }) =>
    app.ask("entrySell", { code: CASH_FUND, name, redeemable: true, convertible: true, riskLevel: 0 }),
  async upgrade(_, button) {
    // Happens before the first await, so a second press cannot send another request while this one
    // runs.
    button.disabled = true;
    const told = request("/site/upgradeCashAccount", {}).then(() => "升级申请已提交，下一个交易日完成");
    // Success and failure both resolve to a text here, so one toast serves both and the lines
    // below run after a failed request too.
    app.post("toast", { message: await told.catch(({ message }) => message) });
    button.disabled = false;
    refresh();
  },
};

export const cashPages = {
  spareCash: { title: "活期理财", inTab: true, forUser: true, view: spareCash },
  CurrencyWallet: { title: "泉钱袋", forUser: true, view: wallet },
  CurrencyChange: { title: "升级泉钱袋", forUser: true, view: upgrade },
};
