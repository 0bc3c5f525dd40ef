/*
 * Shows the notice on estimated net values in a dialog with a single button, and passes the tap on
 * that button to the caller's optional callback.
 */
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/**
 * The paragraphs are joined by a line break, so that one label can show them.
 */
const NOTICE = [
  "功能简介:盘中净值估算根据基金披露的持仓成分证券根据一定估值方法估算，估算净值及涨跌幅不代表基金当日实际净值和涨跌幅，不代表投资者实际交易价格，不构成投资建议，仅供参考。",
  "风险提示：估算净值及涨跌幅不代表基金当日实际净值和涨跌幅，不代表投资者实际交易价格。本公司不对旗下基金的实际净值做出任何承诺或暗示,投资者根据此进行基金交易的责任自负,风险自担。基金申购赎回严格遵守未知价原则,投资者如需查询实际净值请关注收市后的净值披露信息。",
].join("\n");

/** Explains estimated net values. `onRead` is called when the user taps 我知道了. */
export function showEstimateNotice(onRead?: () => void): void {
  showContentDialog(<Label lineHeight={1.5}>{NOTICE}</Label>, {
    width: 300,
    title: "开启净值估算须知",
    leftText: "我知道了",
    singleColor: AppColors.brandRed,
    onLeft: onRead,
  });
}
