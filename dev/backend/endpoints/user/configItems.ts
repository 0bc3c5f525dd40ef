import type { Endpoints } from "../../endpoint";

/** Notifications that a user can switch off. The first switch is for all notifications. */
const switches = {
  messageOn: ["APP消息通知", "关闭后将不再收到任何推送"],
  tradeMessage: ["交易通知", "申购、赎回、定投扣款的结果"],
  profitMessage: ["收益播报", "每个交易日净值更新后"],
  accountMessage: ["账户动态", "登录、改密、绑卡等安全提醒"],
  activityMessage: ["活动与福利", ""],
  communityMessage: ["社区互动", "点赞、关注和评论"],
};

/** Settings that the app stores for a user: texts under any key, and notification switches. */
export function registerConfigItems({ get, post }: Endpoints): void {
  get("/user/queryUserConfigItem", ({ user, params }) => {
    const key = params.key ?? "";
    const configItemValue = user.configItems[key];
    return configItemValue === undefined ? null : { configItemKey: key, configItemValue };
  });

  post("/user/updateUserConfigItem", ({ user, body }) => {
    user.configItems[String(body.configItemKey)] = String(body.configItemValue);
  });

  get("/user/getUserConfig", ({ user }) =>
    Object.entries(switches).map(([key, [title, subHead]]) => ({
      key,
      title,
      subHead,
      value: user.switches[key] ?? true,
    })),
  );

  post("/user/changeUserConfig", ({ user, body }) => {
    for (const { key, value } of body as unknown as { key: string; value: boolean }[]) user.switches[key] = value;
  });

  post("/user/updateUserConfig", ({ user, body }) => {
    user.openEstimate = body.openEstimate === true;
  });
}
