/*
 * Serves the activities shown in the app and the articles a user has collected. The activities are
 * fixed, but their days are offsets that become dates on each request, so an activity keeps its
 * state whatever the date is. Collected articles are held as IDs only and looked up anew for each
 * request.
 */
import { addDays, today } from "../../calendar";
import { type Endpoints, pageOf } from "../../endpoint";
import { findArticle } from "../../funds/news";

interface Activity {
  name: string;
  picture: string;
  link: string;
  /** Who may take part: "0" everybody, "1" logged-in users, "2" users who are ready to trade. */
  power: "0" | "1" | "2";
  /** The first and the last day, counted from today. */
  days: [from: number, to: number];
  /**
   * Shown to users who don't meet `power`. The reply holds an empty text if it is absent.
   */
  unqualified?: string;
  /**
   * Absent means "url". The one entry with "activity" links to a page path of the app instead of a
   * site.
   */
  actionType?: string;
}

/**
 * The order matters, because the default activity is taken by its index.
 */
const activities: Activity[] = [
  {
    name: "新人见面礼",
    picture: "welcome",
    link: "/sites/activity/funds-activity/#/Welcome",
    power: "0",
    days: [-60, 120],
  },
  {
    name: "定投第一课",
    picture: "course",
    link: "/sites/activity/funds-activity/#/AipCourse",
    power: "1",
    days: [-20, 25],
    unqualified: "登录后即可参与",
  },
  {
    name: "邀请好友得沐可",
    picture: "invite",
    link: "pages/invite/my_invite_page",
    power: "1",
    days: [-90, 275],
    actionType: "activity",
    unqualified: "登录后即可邀请好友",
  },
  {
    name: "基金经理面对面",
    picture: "salon",
    link: "/sites/activity/funds-activity/#/Salon",
    power: "2",
    days: [6, 20],
    unqualified: "完成开户后即可报名",
  },
  {
    name: "金秋理财节",
    picture: "autumn",
    link: "/sites/activity/funds-activity/#/Autumn",
    power: "0",
    days: [-80, -15],
  },
];

/**
 * The state is "1" before the first day, "3" after the last and "2" between. Days [6, 20] give
 * "1", [-20, 25] give "2" and [-80, -15] give "3". An offset of 0 still counts as running, which
 * fits an end at 23:59:59.
 */
function replyOf({ name, picture, link, power, days: [from, to], unqualified = "", actionType = "url" }: Activity) {
  return {
    activityName: name,
    activityLink: link,
    activityImgUrl: `/files/user/activities/${picture}.svg`,
    activityState: from > 0 ? "1" : to < 0 ? "3" : "2",
    actionType,
    userPower: power,
    userPrompt: false,
    begin: `${addDays(today(), from)} 00:00:00`,
    end: `${addDays(today(), to)} 23:59:59`,
    unqualifiedUserMsg: unqualified,
    isFullScreen: false,
  };
}

export function registerActivities({ get }: Endpoints): void {
  get("/retail/activity/home", () => activities.map(replyOf));

  get("/retail/activity/defaultActivity", () => {
    // Index 1 is the course on regular investing, which the tip below refers to. An entry inserted
    // before it would change the default.
    const course = replyOf(activities[1] as Activity);
    return { ...course, userPrompt: true, ext: { tips: "连续定投满3期，可得50沐可" } };
  });

  get("/retail/myCollect/listMyCollect", ({ world, user, params, origin }) => {
    // An ID without an article yields an empty list, which `flatMap` drops. This happens before
    // paging, so missing articles leave no gaps in a page.
    const articles = user.collections.flatMap((articleId) => findArticle(world.funds, articleId, origin) ?? []);
    return pageOf(articles, params).map(({ articleId, title, summary, articleType, postDate, thumbnail }) => ({
      articlId: articleId,
      title,
      summary,
      articleType: articleType[0],
      postDate: postDate.slice(0, 10),
      coverUrl: thumbnail,
      url: thumbnail,
      managerName: "岚石投教",
      managerImgUrl: "/files/user/avatars/editor.svg",
    }));
  });
}
