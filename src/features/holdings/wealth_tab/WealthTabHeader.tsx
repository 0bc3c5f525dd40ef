import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { MessagesButton } from "../common/MessagesButton";

const titles = ["理财", "高端理财"];

interface WealthTabHeaderProps {
  selected: number;
  onSelect: (index: number) => void;
}

export function WealthTabHeader({ selected, onSelect }: WealthTabHeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={{ paddingTop: top }}>
      <Picture name="static/images/icon_discover_tab_bg.png" behind="cover" />
      <View style={styles.row}>
        <Touchable label="搜索基金" onPress={() => pushPage("FundSearchPage")} style={styles.search}>
          <Picture name="static/images/ic_search_white.png" size={24} color={AppColors.textPrimary} />
        </Touchable>
        <View accessibilityRole="tablist" style={styles.titles}>
          {titles.map((title, index) => (
            <Title key={title} title={title} isSelected={index === selected} onPress={() => onSelect(index)} />
          ))}
        </View>
        <MessagesButton color={AppColors.textPrimary} />
      </View>
    </View>
  );
}

function Title({ title, isSelected, onPress }: { title: string; isSelected: boolean; onPress: () => void }) {
  return (
    <Touchable accessibilityRole="tab" aria-selected={isSelected} onPress={onPress} style={styles.title}>
      {isSelected && (
        <Picture name="static/images/ic_vector.png" size={{ width: 38, height: 10 }} style={styles.mark} />
      )}
      {isSelected ? (
        <Label size={19} weight="700" color="rgba(51, 51, 51, 0.95)">
          {title}
        </Label>
      ) : (
        <Label size={15} color={AppColors.textBody}>
          {title}
        </Label>
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 44,
    paddingHorizontal: 6,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
  },
  search: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  titles: { flexDirection: "row", justifyContent: "center", gap: 20 },
  title: { height: 44, alignItems: "center", justifyContent: "center" },
  mark: { position: "absolute", bottom: 6, alignSelf: "center" },
});
