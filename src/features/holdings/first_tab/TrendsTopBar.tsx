/*
 * Draws the bar with the search field, the online service and the messages button, which floats
 * above the scrolling tab. It keeps no state: the tab tells it whether it is solid and whether a
 * picture lies behind it, and all colours follow from these two answers.
 */
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { openOnlineService } from "@/ui_kit/onlineService";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { MessagesButton } from "../common/MessagesButton";

/** In points. The height of the top bar, without the status bar above it. */
export const TOP_BAR_HEIGHT = 44;

interface TrendsTopBarProps {
  /** Whether the bar is white and hides the content behind it. */
  isSolid: boolean;
  /** Whether there is a picture behind the bar. The texts on the bar are then white, unless the bar is solid. */
  isOverPicture: boolean;
}

export function TrendsTopBar({ isSolid, isOverPicture }: TrendsTopBarProps) {
  const { top } = useSafeAreaInsets();
  // The bar has three looks. Over a picture, texts are white and the search field is translucent.
  // Once solid, the bar is white and the field takes the page's background colour. With neither,
  // the bar is transparent and the field is white, so that it stands out from the page in each
  // case.
  const isWhite = isOverPicture && !isSolid;
  const color = isWhite ? AppColors.white : AppColors.textTitle;
  const hintColor = isWhite ? AppColors.white : AppColors.textSecondary;
  // The inset is a padding of the bar, so a solid bar also covers the content behind the status
  // bar. The search field is 32 high, and its `hitSlop` of 6 above and below makes a touch area of
  // 44.
  return (
    <View style={[styles.bar, { paddingTop: top }, isSolid && styles.solid]}>
      <Touchable
        accessibilityRole="search"
        onPress={() => pushPage("FundSearchPage")}
        hitSlop={6}
        style={[
          styles.search,
          isWhite ? styles.glass : { backgroundColor: isSolid ? AppColors.pageBackground : AppColors.white },
        ]}
      >
        <Picture name="static/images/ic_search_white.png" size={18} color={hintColor} />
        <Label size={13} color={hintColor} numberOfLines={1} style={styles.hint}>
          搜索基金名称、代码、基金经理
        </Label>
      </Touchable>
      <Touchable label="在线客服" onPress={openOnlineService} style={styles.service}>
        <Picture name="static/images/ic_custom_service.png" size={24} color={color} />
      </Touchable>
      <MessagesButton size={22} color={color} />
    </View>
  );
}

/**
 * The bar is out of the layout flow, so the content scrolls beneath it. It sets no height: the
 * service button's 44 gives it one, which has to agree with `TOP_BAR_HEIGHT`, because the tab
 * calculates its scroll limit from that constant.
 */
const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: 16,
    paddingRight: 6,
  },
  solid: { backgroundColor: AppColors.white, borderBottomWidth: 1, borderColor: AppColors.divider },
  search: {
    flex: 1,
    height: 32,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 17.5,
  },
  glass: { backgroundColor: "rgba(255, 255, 255, 0.3)" },
  hint: { flex: 1 },
  service: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
});
