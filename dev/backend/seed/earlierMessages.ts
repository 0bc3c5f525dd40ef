import { timeAt } from "../calendar";
import { currentTime } from "../clock";
import { latestNews } from "../funds/news";
import { type NewMessage, sendMessage, type User } from "../world/User";

const HOUR = 3_600_000;

/** How many of the newest messages are unread. */
const UNREAD = 4;

/** Fills the inbox of a user who registered some time ago. */
export function sendEarlierMessages(user: User): void {
  for (const [hoursAgo, message] of earlierMessages(user)) {
    sendMessage(user, message, timeAt(currentTime() - hoursAgo * HOUR));
  }
  for (const message of user.messages.slice(UNREAD)) message.isRead = true;
}

/** Returns the messages, the oldest first, each with its age in hours. */
function earlierMessages({ clientNo }: User): [hoursAgo: number, message: NewMessage][] {
  const [article] = latestNews(1, "");
  const aboutIdentity: NewMessage = {
    group: "4",
    messageType: "6",
    title: "请更新身份证照片",
    content: "您上传的身份证照片有反光，部分信息无法识别。请在光线均匀处重新拍摄，以免影响交易。",
  };
  return [
    [
      1900,
      {
        group: "1",
        messageType: "8",
        title: "欢迎来到橙舟",
        content: "从今天起，您可以在这里查询持仓、制定定投计划，也可以随时向在线客服提问。祝您投资顺利。",
      },
    ],
    ...(clientNo ? [[1500, aboutIdentity] as [number, NewMessage]] : []),
    [
      1100,
      {
        group: "1",
        messageType: "13",
        title: "昵称审核通过",
        content: "您的新昵称已经生效，可以在个人中心查看。",
      },
    ],
    [
      900,
      {
        group: "4",
        messageType: "8",
        title: "头像审核未通过",
        content: "您上传的头像不够清晰，暂时不会展示给其他用户。请更换一张图片。",
      },
    ],
    [
      700,
      {
        group: "2",
        messageType: "0",
        title: "系统维护公告",
        content:
          "为了给您提供更稳定的服务，我们将于本周六 00:00 至 06:00 升级交易系统。升级期间，申购、赎回、转换、定投的申请和撤销暂停受理，行情、持仓和历史记录可以正常查看。升级期间到期的定投计划将在升级完成后的第一个交易日扣款，不会重复扣款。由此给您带来的不便，敬请谅解。",
      },
    ],
    [
      310,
      {
        group: "4",
        messageType: "7",
        title: "请定期更新风险测评",
        content: "您的投资目标和收支情况可能已经变化。重新完成风险测评，能让我们为您匹配更合适的产品。",
      },
    ],
    [
      200,
      {
        group: "6",
        messageType: "9",
        title: "沐可可以抵扣手续费了",
        content: "买入基金时，每 1 沐可抵扣 1 元手续费。看看您还有多少沐可。",
        params: { url: "/sites/activity/retail-wuzo-h5/#/index" },
      },
    ],
    [
      96,
      {
        group: "6",
        messageType: "2",
        msgActionType: "url",
        title: "定投第一课开讲",
        content: "从每月一百元开始，用三节短课弄懂定投：什么时候开始、怎样坚持、何时止盈。完成学习可得 20 沐可。",
        params: { url: "/sites/activity/funds-activity/#/AipCourse", fullScreenWeb: false },
      },
    ],
    [
      50,
      {
        group: "2",
        messageType: "1",
        title: "投教精选",
        content: `${article?.title}。${article?.summary}`,
        params: { id: article?.articleId ?? "", title: article?.title ?? "" },
      },
    ],
    [
      27,
      {
        group: "2",
        messageType: "3",
        title: "新基金正在发行",
        content: "本期新发基金已开放认购，募集期内可随时查看认购规则和基金经理介绍。",
      },
    ],
    [9, { group: "11", messageType: "0", title: "新增关注", content: "“慢慢变富”关注了您" }],
    [5, { group: "10", messageType: "0", title: "点赞", content: "“向阳花”赞了您的评论" }],
    [3, { group: "12", messageType: "0", title: "评论", content: "“慢慢变富”回复了您：同感，下跌的时候更要坚持。" }],
  ];
}
