import { app, changeOf, onPress, plain, request, showPages } from "/sites/shared/app.js";

async function union() {
  const { totalFundList } = await request("/market/fund/all");
  const picked = totalFundList
    .filter(({ cashFundCode, purchasable, name }) => !cashFundCode && purchasable && name.endsWith("A"))
    .sort((one, two) => (two.threeYearChange ?? 0) - (one.threeYearChange ?? 0))
    .slice(0, 6);
  return `
    <section class="banner">
      <h1>大拿选基</h1>
      <p>六位研究员，一份经得起时间的名单</p>
    </section>
    <section class="card">
      <div class="list">
        ${picked
          .map(
            ({ code, name, threeYearChange }) => `
              <div class="row spread" data-do="fund" data-code="${code}" data-name="${plain(name)}">
                <div class="grow"><h3>${plain(name)}</h3><span class="faint">${code}</span></div>
                <div style="text-align: right">${changeOf(threeYearChange)}<br /><span class="faint">近三年</span></div>
              </div>`,
          )
          .join("")}
      </div>
      <button class="wide" style="margin-top: 16px" data-do="addAll" data-codes="${picked.map(({ code }) => code).join()}">一键加自选</button>
    </section>
    <p class="note">过往业绩不预示未来表现</p>`;
}

onPress({ addAll: ({ codes }) => app.ask("openFundUnionAddWatchList", { fundCodeList: codes.split(",") }) });

showPages({
  FundUnion: { title: "大拿选基", view: union, bar: true },
  CMBBindRule: {
    title: "绑卡签约详解",
    view: () => `
      <article class="text">
        <h1>银行卡签约详解</h1>
        <p>点击“下一步”后，将跳转到银行的应用完成签约。</p>
        <h2>1. 确认信息</h2><p>核对姓名、卡号和预留手机号，三者需与银行登记的一致。</p>
        <h2>2. 完成授权</h2><p>在银行应用中输入取款密码或使用指纹确认。</p>
        <h2>3. 返回橙舟</h2><p>签约成功后会自动返回，绑定结果通常在几秒内更新。</p>
      </article>`,
  },
});
