import { showPages } from "/sites/shared/app.js";

showPages({
  home: {
    title: "橙舟",
    view: () => `
      <section class="banner" style="padding: 60px 24px; text-align: center">
        <h1>橙舟</h1>
        <p>岚石基金官方应用，让投资简单一点</p>
      </section>
      <div class="grid">
        <section class="card"><h3>官方直销</h3><p class="faint">资金原卡进出</p></section>
        <section class="card"><h3>智能定投</h3><p class="faint">十元起，随时可停</p></section>
      </div>`,
  },
});
