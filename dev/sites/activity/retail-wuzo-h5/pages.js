import { app, onPress, plain, request, showPages } from "/sites/shared/app.js";

const goods = [
  ["视频会员月卡", 120, "#7d6bf0"],
  ["咖啡兑换券", 80, "#b98555"],
  ["10 元话费", 100, "#3e9bfa"],
  ["岚石帆布袋", 200, "#f08a4b"],
];

const marks = { d: "已完成", s: "已完成" };

async function mall() {
  const { accountInfo, memberTasks = [] } = await request("/retail/member/detail");
  return `
    <section class="banner" style="background: linear-gradient(120deg, #8b6bf2, #6e00da)">
      <p style="margin: 0">我的沐可</p>
      <p class="number" style="opacity: 1">${accountInfo?.balance ?? 0}</p>
      <p>${plain(accountInfo?.overdueWuzoHint)}</p>
    </section>
    <div class="grid">
      ${goods
        .map(
          ([name, price, colour]) => `
            <section class="card">
              <div style="height: 76px; border-radius: 8px; background: ${colour}1f; color: ${colour}; font-size: 30px; line-height: 76px; text-align: center">${name[0]}</div>
              <h3 style="margin-top: 10px">${name}</h3>
              <div class="row spread"><span class="rise">${price} 沐可</span>
                <button class="quiet" style="padding: 4px 12px" data-do="exchange" data-name="${name}">兑换</button></div>
            </section>`,
        )
        .join("")}
    </div>
    <section class="card">
      <h2>做任务，得沐可</h2>
      <div class="list" style="margin-top: 12px">
        ${memberTasks
          .map(
            ({ taskTitle, amount, taskStatus }) => `
              <div class="row spread"><span>${plain(taskTitle)} <span class="rise">+${amount}</span></span>
                <span class="faint">${marks[taskStatus] ?? "去完成"}</span></div>`,
          )
          .join("")}
      </div>
    </section>`;
}

onPress({
  exchange: () => app.post("WUZOMallBuySuccess", { cardNumber: "6688 2024 0001 7316", cardPassword: "QZ7K-41MD" }),
});

showPages({
  index: { title: "沐可兑换", forUser: true, view: mall },
  inviteRegiste: {
    title: "邀请好友",
    view: ({ inviteCode }) => `
      <section class="banner" style="padding: 44px 24px; text-align: center">
        <h1>和朋友一起，慢慢变富</h1>
        <p>好友注册并完成开户，双方各得 50 沐可</p>
      </section>
      <section class="card" style="text-align: center">
        <p class="faint">邀请码</p><p class="number">${plain(inviteCode ?? "CHENGZHOU")}</p>
        <button class="wide" style="margin-top: 14px" data-do="register">立即注册</button>
      </section>`,
  },
});
