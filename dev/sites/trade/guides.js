import { app, plain, request } from "/sites/shared/app.js";

const page = (title, intro, points) => ({
  title,
  view: () => `
    <article class="text">
      <h1>${title}</h1>
      <p>${intro}</p>
      ${points.map(([heading, text]) => `<h2>${heading}</h2><p>${text}</p>`).join("")}
    </article>`,
});

export const guideActions = {
  document: ({ title, url }) => app.ask("openPDF", { title, url }),
  /** Creates a digital-yuan wallet, and returns it to the app. */
  async bindWallet(_, button) {
    button.disabled = true;
    try {
      const wallet = await request("/site/wallet", {});
      app.post("toast", { message: "数字人民币钱包已就绪" });
      app.post("pageResult", wallet);
    } catch ({ message }) {
      app.post("toast", { message });
      button.disabled = false;
    }
  },
};

export const guidePages = {
  EcnyGuideBankCard: {
    title: "绑定数字人民币钱包",
    view: ({ custName }) => `
      <article class="text">
        <h1>绑定数字人民币钱包</h1>
        <p>${custName ? `${plain(custName)}，您好。` : ""}绑定后，可以直接用数字人民币钱包买入基金，赎回的资金也会回到钱包。</p>
        <h2>请先准备</h2>
        <p>已开立的二类及以上数字人民币钱包，以及钱包预留的手机号。</p>
        <button class="wide" style="margin-top: 30px" data-do="bindWallet">同意并绑定</button>
      </article>`,
  },
  selectBank: page("个人养老金资金账户", "个人养老金基金只能通过个人养老金资金账户买入，请先选择银行完成绑定。", [
    ["可以选择的银行", "江海银行、云山银行、南屏银行。"],
    ["税收优惠", "每年最高可缴存 12000 元，缴存部分可以在税前扣除。"],
  ]),
  indexToolDetails: page("估值说明", "估值分位表示当前估值在历史区间中的位置，数值越低，说明现在越便宜。", [
    ["PE 分位", "市盈率在过去十年中从低到高的排名。30% 以下通常视为低估，70% 以上视为高估。"],
    ["怎么用", "估值只反映价格与盈利的关系，不代表短期涨跌，适合用来决定买入的快慢。"],
  ]),
};
