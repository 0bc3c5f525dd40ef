import { isoDay, timeStamp } from "@/core/time";

/** The time of today's articles, "昨天" and the time of yesterday's, the date of all others. */
export function formatArticleTime(postTime: number, now = new Date()): string {
  const yesterday = isoDay(new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1));
  const posted = new Date(postTime);
  const [day, time] = [isoDay(posted), timeStamp(posted).slice(11, 16)];
  if (day > yesterday) return time;
  return day === yesterday ? `昨天 ${time}` : day;
}
