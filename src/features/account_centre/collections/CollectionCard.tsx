import { StyleSheet, View } from "react-native";
import type { CollectionItemVO } from "@/api/user/messages";
import { scaled } from "@/ui_kit/layout/screen";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface CollectionCardProps {
  article: CollectionItemVO;
  onOpen: () => void;
}

/** A saved article, with its author, date, title and picture. */
export function CollectionCard({ article, onOpen }: CollectionCardProps) {
  const { managerImgUrl, managerName, postDate, title, articleType, coverUrl, url } = article;
  return (
    <Touchable onPress={onOpen} style={styles.card}>
      <View style={styles.author}>
        <FadingImage
          address={managerImgUrl || undefined}
          placeholder="static/images/default_avatar.png"
          style={styles.avatar}
        />
        <Label size={13} weight="500" numberOfLines={1} style={styles.name}>
          {managerName ?? "基金经理名称"}
        </Label>
        <Label size={12} font="DIN-Regular" color={AppColors.textSecondary}>
          {postDate ?? "近期发布"}
        </Label>
      </View>
      <View style={styles.article}>
        <View style={styles.texts}>
          <Label size={scaled(14)} weight="500" numberOfLines={2} lineHeight={1.4}>
            {title ?? "观点内容详情"}
          </Label>
          {articleType ? (
            <View style={styles.type}>
              <Label size={10} color={AppColors.orange} numberOfLines={1}>
                {articleType}
              </Label>
            </View>
          ) : null}
        </View>
        {coverUrl ? (
          <View style={styles.cover}>
            <RemoteImage address={url || coverUrl} style={StyleSheet.absoluteFill} />
          </View>
        ) : null}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {
    height: 128,
    marginHorizontal: 16,
    marginBottom: 10,
    padding: 12,
    gap: 10,
    borderRadius: 8,
    backgroundColor: AppColors.white,
  },
  author: { height: 20, flexDirection: "row", alignItems: "center", gap: 6 },
  avatar: { width: 20, height: 20, borderRadius: 10 },
  name: { flex: 1 },
  article: { flexDirection: "row", gap: 16 },
  texts: { flex: 1, height: 70, justifyContent: "space-between", alignItems: "flex-start" },
  type: {
    minWidth: 56,
    height: 20,
    paddingHorizontal: 6,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 3,
    backgroundColor: AppColors.goldTint,
  },
  cover: { width: 105, height: 70, borderRadius: 8, overflow: "hidden" },
});
