import { StyleSheet, View } from "react-native";
import type { SearchManagerItemVO } from "@/api/market/search";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { HighlightedText } from "@/ui_kit/views/HighlightedText";
import type { HighlightWord } from "@/ui_kit/views/highlight";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { ArticleRow } from "@/web/articles/ArticleRow";
import { openManager } from "@/web/webPages";

/** Highlights the searched word in a manager's name. */
function searchHighlightSpec(keyword: string): HighlightWord {
  return { word: keyword, occurrence: "first", ignoreCase: true, style: { color: AppColors.brandRed } };
}

/** A found fund manager, with some figures and the manager's latest article. */
export function FoundManagerRow({ manager, keyword }: { manager: SearchManagerItemVO; keyword: string }) {
  const { managerId = "", managerAvatar, managerName, managerTitle, managerProfile, newsInfo } = manager;
  const figures = [
    ["从业", manager.managingDays],
    ["从业年均回报", manager.maxProfit],
    ["在管基金", `${manager.managingFundCount ?? 0}只`],
    ["管理规模", manager.managingFundScale],
  ] as const;
  return (
    <View style={styles.manager}>
      <Touchable accessibilityRole="link" onPress={() => openManager({ managerId })} style={styles.card}>
        <View style={styles.person}>
          <FadingImage address={managerAvatar} placeholder="static/images/default_avatar.png" style={styles.avatar} />
          <View style={styles.texts}>
            <HighlightedText
              size={16}
              weight="500"
              lineHeight={1.5}
              color="#212223"
              text={managerName || "--"}
              words={[searchHighlightSpec(keyword)]}
            />
            <Label size={12} lineHeight={1.5} color={AppColors.textBody}>
              {`${managerTitle || "--"} | ${managerProfile || "--"}`}
            </Label>
          </View>
        </View>
        <View style={styles.figures}>
          {figures.map(([label, value]) => (
            <View key={label} style={styles.figure}>
              <Label size={11} lineHeight={1.5} color={AppColors.textSecondary}>
                {label}
              </Label>
              <Label size={13} lineHeight={1.5} font="DIN-Regular">
                {value || "--"}
              </Label>
            </View>
          ))}
        </View>
      </Touchable>
      {newsInfo && (
        <>
          <Label color={AppColors.textSecondary} style={styles.latest}>
            最新观点
          </Label>
          <ArticleRow article={newsInfo} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  manager: { paddingTop: 10, paddingBottom: 15 },
  card: { marginHorizontal: 16, gap: 10 },
  person: { flexDirection: "row", gap: 10 },
  avatar: { width: 44, height: 44, borderRadius: 22 },
  texts: { flex: 1, gap: 2 },
  figures: {
    height: 58,
    paddingHorizontal: 10,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    borderRadius: 5,
    backgroundColor: "#F8F8F7",
  },
  figure: { gap: 2 },
  latest: { marginTop: 25, marginHorizontal: 16 },
});
