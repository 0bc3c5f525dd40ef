import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { ActivityCard } from "./ActivityCard";
import { ActivityCenterPageState } from "./ActivityCenterPageState";

/** The fund house's activities, for users and guests. */
export function ActivityCenterPage(_: PageProps<"ActivityCenterPage">) {
  const { activities } = usePageState(() => new ActivityCenterPageState());
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <AppBar title="活动中心" />
      <LoadedContent loader={activities} waiting={<EmptyText text="加载中" />}>
        {(shown) => (
          <EdgedScrollView contentContainerStyle={[styles.cards, { paddingBottom: bottom + 12 }]}>
            {shown.map((activity, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: activities have no id, and are always replaced together
              <ActivityCard key={index} activity={activity} />
            ))}
          </EdgedScrollView>
        )}
      </LoadedContent>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  cards: { gap: 12, paddingTop: 10, paddingHorizontal: 16 },
});
