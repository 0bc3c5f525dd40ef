/*
 * Builds news from templates and the calendar without storing anything. General articles are
 * numbered in steps of two days, articles about a fund by month, and the number becomes part of
 * the article's id. `findArticle` takes it back out and calls the same builders as the two lists,
 * so an article opened by its id matches its list entry. Both kinds end in `articleOf`, which
 * seeds the random details with the id.
 */
import { addDays, type Day, today } from "../calendar";
import type { Fund } from "../world/Fund";
import { numberOf } from "./funds";
import { managerOf } from "./managers";
import { pick, randomOf } from "./random";

interface Article {
  articleId: string;
  title: string;
  summary: string;
  articleType: string[];
  postDate: string;
  thumbnail: string;
  readingQuantity: number;
}

const general: [title: string, summary: string][] = [
  ["一图看懂：基金定投如何选择扣款日", "扣款日选在月初还是月末？我们回测了十年数据，答案可能和你想的不一样。"],
  ["岁末调仓，老司机们都在看什么", "年底市场风格切换频繁，三位基金经理聊聊他们的应对之道。"],
  ["债市回调，手里的债基要不要卖", "利率波动时，先弄清自己持有的是短债、中长债还是“固收+”。"],
  ["养老投资第一课：从一张时间表开始", "距离退休还有多少年，决定了你能承受多大的波动。"],
  ["红利资产还能拿多久？", "股息率、估值分位和拥挤度，三把尺子量一量。"],
  ["指数基金怎么挑：规模、费率与跟踪误差", "同一条指数，为什么有的基金一年能差出两个点？"],
  ["海外市场创新高，普通人如何参与", "QDII 额度、汇率和交易时间，出海之前先看这三点。"],
  ["回撤来了，先别急着点赎回", "统计显示，频繁申赎会让投资者的实际收益低于基金净值涨幅。"],
];

const aboutFunds: [title: string, summary: string][] = [
  ["{manager}：把时间花在看得懂的公司上", "{fund}基金经理谈四季度的持仓变化与明年的思路。"],
  ["{fund}最新季报解读：加了什么，减了什么", "前十大重仓股有三只新面孔，组合集中度小幅下降。"],
  ["走进基金经理的一天｜{manager}", "从晨会到调研，跟着镜头看一只基金是怎样被管理的。"],
  ["{fund}：波动中的坚守与变化", "回顾过去一年，净值曲线背后的几次关键决定。"],
  ["答持有人问：{fund}现在适合定投吗", "关于买入时点、持有期限和止盈，一次说清楚。"],
];

/**
 * Keeps the ids of general articles at six digits, so that `articleId.slice(0, 6)` in
 * `findArticle` sees the whole id.
 */
const FIRST_ARTICLE = 100_000;

/** Returns the newest general articles. A new one appears every two days. */
export function latestNews(count: number, origin: string): Article[] {
  const newest = Math.floor(Date.parse(today()) / 86_400_000 / 2);
  return Array.from({ length: count }, (_, index) => generalArticle(newest - index, origin));
}

function generalArticle(number: number, origin: string): Article {
  const [title, summary] = general[number % general.length] as [string, string];
  // On day 20,001 since 1970 the newest number is 10,000, which gives day 19,999. The newest
  // article is therefore one or two days old.
  const day = addDays("1970-01-01", number * 2 - 1);
  return articleOf(`${FIRST_ARTICLE + number}`, title, summary, day, origin);
}

/** Returns articles about one fund and its managers, newest first, one for each past month. */
export function newsAbout(fund: Fund, origin: string, count = 8): Article[] {
  // Counts months from year 0, so that subtracting works across years: January 2025 is 24,300, and
  // `fundArticle` turns 24,299 back into December 2024.
  const month = Number(today().slice(0, 4)) * 12 + Number(today().slice(5, 7)) - 1;
  return Array.from({ length: count }, (_, index) => fundArticle(fund, month - index - 1, origin));
}

function fundArticle(fund: Fund, month: number, origin: string): Article {
  const manager = managerOf(fund.managers.at(-1)?.managerId ?? "")?.name ?? "";
  // The fund's number shifts the start, so funds can show different templates in the same month.
  // After five months a fund's titles repeat.
  const [title, summary] = aboutFunds[(month + numberOf(fund)) % aboutFunds.length] as [string, string];
  const fill = (text: string) => text.replaceAll("{fund}", fund.portfolio).replaceAll("{manager}", manager);
  const dayOfMonth = String(pick(randomOf(`${fund.code} ${month}`), [6, 9, 12, 18, 24])).padStart(2, "0");
  const day = `${Math.floor(month / 12)}-${String((month % 12) + 1).padStart(2, "0")}-${dayOfMonth}`;
  return articleOf(`${fund.code}${month}`, fill(title), fill(summary), day, origin);
}

/** Returns the article with this id, which begins with the fund's code if the article is about a fund. */
export function findArticle(funds: Record<string, Fund>, articleId: string, origin: string): Article | undefined {
  const fund = funds[articleId.slice(0, 6)];
  const number = Number(fund ? articleId.slice(6) : articleId);
  // An id that is just a fund's code leaves no digits, which `Number` turns into 0, and other text
  // gives NaN. Both end here.
  if (!Number.isInteger(number) || number <= 0) return undefined;
  if (fund) return fundArticle(fund, number, origin);
  return number > FIRST_ARTICLE ? generalArticle(number - FIRST_ARTICLE, origin) : undefined;
}

function articleOf(articleId: string, title: string, summary: string, day: Day, origin: string): Article {
  // The draws below share one generator, so their order matters: adding or moving one changes the
  // later values of existing articles.
  const random = randomOf(`article ${articleId}`);
  const time = `${String(9 + Math.floor(random() * 9)).padStart(2, "0")}:${pick(random, ["05", "18", "30", "42"])}:00`;
  return {
    articleId,
    title,
    summary,
    articleType: [pick(random, ["观点", "投教", "动态"])],
    postDate: `${day} ${time}`,
    thumbnail: `${origin}/files/market/news/${1 + Math.floor(random() * 4)}.svg`,
    readingQuantity: Math.round(300 + random() ** 3 * 42_000),
  };
}
