import { plain, showPages } from "/sites/shared/app.js";

const comments = [
  ["顾南乔", "#e8825a", "今天", "短期的回撤来自板块轮动，组合里的公司经营没有变化，我们继续持有。"],
  ["岚石投顾团队", "#ef3c34", "上周五", "您关注的两只基金风格相近，建议搭配一只短债基金，整体波动会小一些。"],
];

showPages({
  home: {
    title: "基金经理点评",
    view: () => `
      <section class="banner night"><h2>专属点评</h2><p>基金经理和投顾团队会在两个工作日内回复您</p></section>
      ${comments
        .map(
          ([name, colour, time, text]) => `
            <section class="card">
              <div class="row"><span class="avatar" style="background: ${colour}">${name[0]}</span>
                <div class="grow"><h3>${plain(name)}</h3><span class="faint">${time}</span></div></div>
              <p class="body" style="margin-top: 10px">${plain(text)}</p>
            </section>`,
        )
        .join("")}
      <section class="card"><textarea rows="3" placeholder="写下您的问题" maxlength="300"></textarea></section>`,
  },
});
