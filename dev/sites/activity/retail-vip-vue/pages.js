import { showPages } from "/sites/shared/app.js";

const rights = [
  ["费率优惠", "申购费低至一折"],
  ["专属顾问", "工作日 9:00 至 21:00"],
  ["优先认购", "热门新基金提前预约"],
  ["生日礼遇", "生日当月双倍沐可"],
];

showPages({
  viphome: {
    title: "会员中心",
    view: () => `
      <section class="banner night">
        <h1>橙舟会员</h1>
        <p>持仓满 5 万元即可升级，权益当月生效</p>
      </section>
      <div class="grid">
        ${rights.map(([name, text]) => `<section class="card"><h3>${name}</h3><p class="faint">${text}</p></section>`).join("")}
      </div>`,
  },
});
