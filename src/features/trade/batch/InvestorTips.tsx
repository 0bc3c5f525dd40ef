import { StyleSheet } from "react-native";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { CardRow } from "../common/CardRow";

/** A link to advice on how to divide money among different kinds of funds. */
export function InvestorTips() {
  return (
    <CardRow onPress={showInvestorTips} hitSlop={2} style={styles.row}>
      <Picture name="static/images/ic_tips.png" size={15} />
      <Label size={12} weight="500" color={AppColors.gold} style={styles.text}>
        投资者教育小贴士
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </CardRow>
  );
}

function showInvestorTips(): void {
  showAlertDialog(
    "1：如果您属于激进型，建议在股基和债基之间平均分配投资金额；2：如果您属于积极型，建议分配55%金额买入债基，剩余45%金额平均买入股基；3：如果您属于稳健型，建议分配85%金额买入债基，剩余金额平均买入股基；\n*以上内容不构成投资建议，请谨慎参考",
    {
      title: "根据您自己的风险接受能力，可以考虑进行如下资产配置：",
      leftText: "我知道了",
      singleColor: AppColors.brandRed,
    },
  );
}

const styles = StyleSheet.create({ row: { height: 41, marginBottom: 10 }, text: { flex: 1 } });
