import { currentTime, isoDay, timeStamp } from "@/core/time";

const DAY = 24 * 60 * 60 * 1000;

/** Returns the time for today's articles, "昨天" and the time for yesterday's, the date for all others. */
export function formatArticleTime(postTime: number, now = new Date(currentTime())): string {
  const yesterday = isoDay(new Date(now.getTime() - DAY));
  const posted = new Date(postTime);
  const [day, time] = [isoDay(posted), timeStamp(posted).slice(11, 16)];
  if (day > yesterday) return time;
  return day === yesterday ? `昨天 ${time}` : day;
}
