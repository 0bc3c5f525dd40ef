/*
 * Derives a fund's documents from the calendar and its own dates; nothing is stored, so the list
 * grows as the clock moves on.
 */
import { addDays, type Day, today } from "../../calendar";
import type { Fund } from "../../world/Fund";

/** Returns the published documents about a fund, newest first: regular reports, and documents of its subscription. */
export function noticesOf(fund: Fund, origin: string) {
  const notice = (title: string, date: Day, type: number, file: string) => ({
    title: `${fund.portfolio}${title}`,
    date,
    type,
    url: `${origin}/files/documents/${file}.pdf`,
    coverUrl: "",
  });
  const report = (title: string, date: Day) => notice(title, date, 1, "periodicReport");
  const year = Number(today().slice(0, 4));
  // Listed from latest to earliest, so no sort is needed. The annual report of March covers the
  // year before.
  const reports = [year, year - 1].flatMap((past) => [
    report(`${past}年第三季度报告`, `${past}-10-25`),
    report(`${past}年中期报告`, `${past}-08-29`),
    report(`${past}年第一季度报告`, `${past}-04-21`),
    report(`${past - 1}年年度报告`, `${past}-03-30`),
  ]);
  const published = reports.filter(({ date }) => date <= today() && date > fund.establishedOn);
  // Without issue data, the subscription is taken to begin 14 days before the fund's start:
  // 2020-03-20 gives 2020-03-06, and offering documents dated 2020-03-03.
  const begin = fund.issue?.from ?? addDays(fund.establishedOn, -14);
  return [
    ...published,
    notice("基金合同生效公告", fund.establishedOn, 2, "effectiveNotice"),
    notice("基金份额发售公告", addDays(begin, -3), 2, "offeringNotice"),
    notice("招募说明书", addDays(begin, -3), 3, "prospectus"),
    notice("基金合同", addDays(begin, -3), 3, "fundContract"),
  ].filter(({ date }) => date <= today());
}
