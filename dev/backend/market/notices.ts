/*
 * Lists a fund's documents from fixed calendar dates and the fund's first day, all linking to the
 * same PDF. The entries are written in descending order of date and then filtered, not sorted, so
 * a new one must go where its date belongs.
 */
import { addDays, type Day, today } from "./calendar";
import type { Fund } from "./funds";

/** The documents about a fund, newest first: a report for each quarter, and what goes with its issue. */
export function noticesOf(fund: Fund, origin: string) {
  const notice = (title: string, date: Day, type: number) => ({
    title: `${fund.portfolio}${title}`,
    date,
    type,
    url: `${origin}/files/documents/fundNotice.pdf`,
    coverUrl: "",
  });
  const year = Number(today().slice(0, 4));
  const reports = [year, year - 1].flatMap((past) => [
    notice(`${past}年第三季度报告`, `${past}-10-25`, 1),
    notice(`${past}年中期报告`, `${past}-08-29`, 1),
    notice(`${past}年第一季度报告`, `${past}-04-21`, 1),
    notice(`${past - 1}年年度报告`, `${past}-03-30`, 1),
  ]);
  // Days are compared as strings, which works for ISO dates. Reports dated on or before the fund's
  // first day drop out.
  const published = reports.filter(({ date }) => date <= today() && date > fund.establishedOn);
  const begin = fund.issue?.from ?? addDays(fund.establishedOn, -14);
  return [
    ...published,
    notice("基金合同生效公告", fund.establishedOn, 2),
    notice("基金份额发售公告", addDays(begin, -3), 2),
    notice("招募说明书", addDays(begin, -3), 3),
    notice("基金合同", addDays(begin, -3), 3),
  ].filter(({ date }) => date <= today());
}
