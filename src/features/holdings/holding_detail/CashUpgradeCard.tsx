import { StyleSheet, View } from "react-native";
import { debugPrint } from "@/core/log";
import { formatSigned } from "@/ui_kit/format/numbers";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openCashUpgrade } from "@/web/webPages";

interface CashUpgradeCardProps {
  /** In percent. The seven-day yield of the held fund. */
  fundYield: number | undefined;
  /** In percent. The seven-day yield of the cash account's new fund. */
  cashAccountYield: number | undefined;
  /** Called when the user comes back from the web page of the upgrade. */
  onReturn: () => void;
}

/** Offers to move the money from the old fund of the cash account (泉钱袋) to the fund that has replaced it. */
export function CashUpgradeCard({ fundYield, cashAccountYield, onReturn }: CashUpgradeCardProps) {
  const open = async () => {
    await openCashUpgrade();
    debugPrint("Back from the upgrade of the cash account");
    onReturn();
  };
  return (
    <SectionCard style={styles.card}>
      <Touchable onPress={open} style={styles.content}>
        <View style={styles.head}>
          <Label size={15} weight="700" color={AppColors.textTitle}>
            升级为泉钱袋|闲钱理财好帮手
          </Label>
          <Picture name="static/images/chevronrightgray.png" size={18} color={AppColors.textTitle} />
        </View>
        <View style={styles.panel}>
          <Picture name="static/images/ic_card_bg.png" behind="stretch" />
          <Yield name="岚石禾润货币A" value={fundYield} color="rgba(195, 128, 85, 0.85)" valueColor="#B0693D" />
          <Yield name="泉钱袋" value={cashAccountYield} color="rgba(255, 255, 255, 0.8)" valueColor={AppColors.white} />
        </View>
      </Touchable>
    </SectionCard>
  );
}

interface YieldProps {
  name: string;
  value: number | undefined;
  color: string;
  valueColor: string;
}

function Yield({ name, value, color, valueColor }: YieldProps) {
  return (
    <View style={styles.yield}>
      <Label size={12} color={color}>
        {name}
      </Label>
      <Label size={20} font="DIN-Medium" color={valueColor}>
        {formatSigned(value, { pattern: "0.000", percent: true, whenMissing: "--" })}
      </Label>
      <Label size={10} color={color}>
        七日年化利率
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  content: { paddingVertical: 16, gap: 12 },
  head: { flexDirection: "row", justifyContent: "space-between", paddingHorizontal: 10 },
  panel: {
    height: 94,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    marginHorizontal: 15,
    paddingLeft: 32,
    paddingRight: 45,
  },
  yield: { gap: 5 },
});
