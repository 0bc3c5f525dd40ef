import { observer } from "mobx-react-lite";
import { ActivityIndicator, ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Line } from "@/ui_kit/forms/Line";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyImageView } from "@/ui_kit/views/EmptyViews";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { CommunityCard } from "./CommunityCard";
import { MessageCenterPageState } from "./MessageCenterPageState";
import { MessageGroupRow } from "./MessageGroupRow";

/** The user's inbox: each group of messages with its newest one. */
export const MessageCenterPage = observer(function MessageCenterPage(_: PageProps<"MessageCenterPage">) {
  const state = usePageState(() => new MessageCenterPageState());
  const { bottom } = useSafeAreaInsets();
  const { newest, communityEntries, groups } = state;
  return (
    <View style={styles.page}>
      <AppBar title="消息中心" backgroundColor={AppColors.pageBackground} />
      <Line height={0.5} color={AppColors.shadow} />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 16 }]}>
        {newest.status === "loading" && <ActivityIndicator color={AppColors.textSecondary} style={styles.loading} />}
        {newest.status === "failed" && (
          <LoadFailureView message="数据加载失败，请稍后重试" onRetry={() => newest.load()} />
        )}
        {newest.isEmpty && <EmptyImageView />}
        {communityEntries.length > 0 && (
          <CommunityCard entries={communityEntries} onOpen={(entry) => state.openCommunityList(entry)} />
        )}
        {groups.length > 0 && (
          <View style={styles.groups}>
            {groups.map((group, index) => (
              <MessageGroupRow
                key={group.typeCode}
                group={group}
                unread={state.unreadOf(group)}
                isLast={index === groups.length - 1}
                onOpen={() => state.openGroup(group)}
              />
            ))}
          </View>
        )}
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { flexGrow: 1, gap: 10, padding: 16 },
  loading: { marginTop: 80 },
  groups: { borderRadius: 8, backgroundColor: AppColors.white },
});
