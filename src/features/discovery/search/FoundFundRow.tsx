import { observer } from "mobx-react-lite";
import { StyleSheet, View, type ViewStyle } from "react-native";
import { isBuyable } from "@/api/market/tradeFlags";
import { watchListStore } from "@/api/watch_list";
import { entryFundPurchaseSubscribePage } from "@/features/trade";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { toggleWatched } from "../toggleWatched";

interface FoundFund {
  code?: string;
  name?: string;
  purchasable?: boolean;
  subscribable?: boolean;
  riskLevel?: number;
}

interface FoundFundRowProps {
  fund: FoundFund;
  onPress: () => void;
  /** Whether the row has a button to buy the fund. */
  offersPurchase?: boolean;
}

/** A found or recently visited fund, with a button to add it to the watch list or remove it. */
export function FoundFundRow({ fund, onPress, offersPurchase = false }: FoundFundRowProps) {
  return (
    <View style={styles.row}>
      <Touchable accessibilityRole="link" onPress={onPress} style={styles.name}>
        <Label numberOfLines={2} lineHeight={1.4}>
          {TextFormat.fund(fund)}
        </Label>
      </Touchable>
      {offersPurchase && <BuyButton fund={fund} />}
      <WatchButton fund={fund} />
    </View>
  );
}

function BuyButton({ fund }: { fund: FoundFund }) {
  const { code = "", riskLevel } = fund;
  const isOpen = isBuyable(fund);
  return (
    <IconButton
      label="购买"
      icon={isOpen ? "static/images/ic_search_buy_red.png" : "static/images/ic_search_buy_gray.png"}
      disabled={!isOpen}
      onPress={() => entryFundPurchaseSubscribePage(code, riskLevel)}
    />
  );
}

const WatchButton = observer(function WatchButton({ fund }: { fund: FoundFund }) {
  const isWatched = watchListStore.contains(fund.code ?? "");
  return (
    <IconButton
      label={isWatched ? "取消自选" : "加自选"}
      icon={isWatched ? "static/images/ic_search_delete_gary.png" : "static/images/ic_search_add_red.png"}
      onPress={() => toggleWatched(fund)}
      style={styles.last}
    />
  );
});

interface IconButtonProps {
  label: string;
  icon: PictureName;
  disabled?: boolean;
  onPress: () => void;
  style?: ViewStyle;
}

function IconButton({ icon, style, ...button }: IconButtonProps) {
  return (
    <Touchable {...button} style={[styles.button, style]}>
      <Picture name={icon} size={24} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 50,
    marginHorizontal: 16,
    flexDirection: "row",
    alignItems: "stretch",
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  name: { flex: 1, paddingVertical: 6, paddingRight: 14, justifyContent: "center" },
  /** Aligns the button's icon with the end of the row. The area to tap reaches further. */
  last: { marginRight: -10 },
  button: { width: 44, alignItems: "center", justifyContent: "center" },
});
