import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import type { FundChannelVO } from "@/api/trade/redemption";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ConfirmBar } from "../common/ConfirmBar";
import { HoldingFigures } from "./HoldingFigures";
import { isUsable, ShareSelectionPageState } from "./ShareSelectionPageState";

export const ShareSelectionPage = observer(function ShareSelectionPage({ args }: PageProps<"ShareSelectionPage">) {
  const state = usePageState(() => new ShareSelectionPageState(args));
  const { holdings, selected } = state;
  return (
    <View style={styles.page}>
      <AppBar title="请选择份额" />
      <ScrollView role="radiogroup" contentContainerStyle={styles.list}>
        {holdings.map((holding, index) => (
          <HoldingRow
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
            key={index}
            holding={holding}
            isSelected={holding === selected}
            onPress={() => state.onChannelTap(holding)}
          />
        ))}
      </ScrollView>
      <ConfirmBar canConfirm={selected !== undefined} onConfirm={() => state.confirm()} />
    </View>
  );
});

interface HoldingRowProps {
  holding: FundChannelVO;
  isSelected: boolean;
  onPress: () => void;
}

function HoldingRow({ holding, isSelected, onPress }: HoldingRowProps) {
  const { logo, bankName } = holding;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.row, isSelected && styles.selected]}
    >
      <View style={styles.head}>
        {logo && <BankLogo address={logo} size={20} />}
        <Label size={15} numberOfLines={1} style={styles.name}>
          {bankName}
        </Label>
        <Picture name={markOf(holding, isSelected)} size={20} />
      </View>
      <HoldingFigures holding={holding} />
    </Touchable>
  );
}

function markOf(holding: FundChannelVO, isSelected: boolean) {
  if (!isUsable(holding)) return "static/images/ic_check_disable.png";
  return isSelected ? "static/images/ic_ta_account_check.png" : "static/images/ic_ta_account_no_check.png";
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  list: { gap: 12, padding: 16 },
  row: {
    height: 110,
    paddingHorizontal: 15,
    justifyContent: "space-evenly",
    borderWidth: 1,
    borderColor: AppColors.white,
    borderRadius: 8,
    backgroundColor: AppColors.white,
  },
  selected: { borderColor: "rgba(239, 60, 52, 0.5)" },
  head: { flexDirection: "row", alignItems: "center", gap: 6 },
  name: { flex: 1 },
});
