import { app, asUser, plain, request } from "/sites/shared/app.js";

const page = (title, intro, points, button = "") => ({
  title,
  bar: true,
  view: () => `
    <article class="text">
      <h1>${title}</h1>
      <p>${intro}</p>
      ${points.map(([heading, text]) => `<h2>${heading}</h2><p>${text}</p>`).join("")}
      ${button && `<div style="margin-top: 30px">${button}</div>`}
    </article>`,
});

/** The wallet that the guide binds; the app goes on with it. */
const boundWallet = ({ jumpType = "1" }) => ({
  applySerialNo: `W${Date.now()}`,
  bankCardNo: "0021000012345678",
  bankMobile: "13800000001",
  bankName: "江海银行",
  bankSerial: "JH01",
  capitalMode: "1",
  jumpType,
});

export const guideActions = {
  document: ({ title, url }) => app.ask("openPDF", { title, url }),
  adviser: () => app.ask("callAdviser", { adviser: "https://work.weixin.qq.com/kfid/example" }),
  order: ({ no }) => app.ask("entryOrderDetail", { orderNo: no }),
  riskTest: () => app.ask("entryRiskAssessment"),
  upgrade: () =>
    asUser(async () => {
      const told = request("/site/upgradeCashAccount", {}).then(() => "升级申请已提交");
      app.post("toast", { message: await told.catch(({ message }) => message) });
    }),
  bindWallet: ({ jumpType }) => app.post("pageResult", JSON.stringify(boundWallet({ jumpType }))),
};

export const guidePages = {
  EcnyGuideBankCard: {
    title: "绑定数字人民币钱包",
    view: ({ custName, jumpType = "" }) => `
      <article class="text">
        <h1>绑定数字人民币钱包</h1>
        <p>${custName ? `${plain(custName)}，您好。` : ""}绑定后，可以直接用数字人民币钱包买入基金，赎回的资金也会回到钱包。</p>
        <h2>请先准备</h2>
        <p>已在江海银行开立的二类及以上数字人民币钱包，以及钱包预留的手机号。</p>
        <button class="wide" style="margin-top: 30px" data-do="bindWallet" data-jump-type="${plain(jumpType)}">同意并绑定</button>
      </article>`,
  },
  CurrencyChange: page(
    "升级现金账户",
    "把闲置资金自动转入货币基金，买基金时直接支付，赎回也更快到账。",
    [
      ["收益不中断", "从赎回确认到再次买入之间，资金每天都有收益。"],
      ["随时可取", "单日 1 万元以内可以快速赎回，其余部分下一个交易日到账。"],
    ],
    '<button class="wide" data-do="upgrade">立即升级</button>',
  ),
  holdingMatchRisk: page(
    "风险提示",
    "您持有的部分基金，风险等级高于您目前的风险承受能力。",
    [
      ["您可以继续持有", "已经持有的份额不受影响，仍可正常赎回或转换。"],
      ["重新测评", "如果您的收入、资产或投资经验有变化，可以重新完成风险测评。"],
    ],
    '<button class="wide" data-do="riskTest">重新测评</button>',
  ),
  prohibitriskList: page(
    "风险不匹配的定投计划",
    "根据适当性匹配规则，超过您风险承受能力的定投计划将不再扣款。",
    [["如何恢复", "重新完成风险测评，结果匹配后可以在“我的定投”中恢复计划。"]],
    '<button class="wide" data-do="riskTest">重新测评</button>',
  ),
  selectBank: page("个人养老金资金账户", "个人养老金基金只能通过个人养老金资金账户买入，请先选择银行完成绑定。", [
    ["可以选择的银行", "江海银行、云岭银行、东港银行。"],
    ["税收优惠", "每年最高可缴存 12000 元，缴存部分可以在税前扣除。"],
  ]),
  PrivatePlacementRegisteExplain: page("合格投资者认证", "购买高端理财产品前，需要先完成合格投资者认证。", [
    ["认证条件", "家庭金融净资产不低于 300 万元，或近三年年均收入不低于 40 万元，并具有两年以上投资经历。"],
    ["需要的材料", "资产证明或收入证明，审核一般需要两个工作日。"],
  ]),
  indexToolDetails: page("估值说明", "估值分位表示当前估值在历史区间中的位置，数值越低，说明现在越便宜。", [
    ["PE 分位", "市盈率在过去十年中从低到高的排名。30% 以下通常视为低估，70% 以上视为高估。"],
    ["怎么用", "估值只反映价格与盈利的关系，不代表短期涨跌，适合用来决定买入的快慢。"],
  ]),
};
