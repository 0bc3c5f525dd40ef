import { AppColors } from "@/ui_kit/theme/AppColors";

/** A heading in two colours, and the line below it. */
export interface PageText {
  first: string;
  firstColor: string;
  second: string;
  secondColor: string;
  description: string;
}

const red = AppColors.brandRed;
const grey = AppColors.textPrimary;

const ownTexts: PageText[] = [
  text(["APP 2.0", "", "设计优化，体验一新"], red),
  text(["持仓升级 ", "", "泉钱袋持仓，每日有收益"], grey),
  text(["会员陪伴 ", "", "社群服务、专业陪伴、线下沙龙\n京东卡、影音会员福利抢兑中"], red),
  text(["社区讨论 ", "", "提供专业的理财交流平台"], grey),
];

/** Returns the texts of the introduction's pages. The app's own texts are used unless the configuration has several. */
export function pageTexts(titleList: string[] = []): PageText[] {
  if (titleList.length < 2) return ownTexts;
  return titleList.map((title, index) => text(title.split("|"), index % 2 === 0 ? grey : red));
}

function text([first = "", second = "", description = ""]: string[], firstColor: string): PageText {
  return { first, firstColor, second, secondColor: firstColor === red ? grey : red, description };
}
