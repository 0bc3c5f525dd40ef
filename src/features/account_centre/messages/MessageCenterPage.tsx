import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Line } from "@/ui_kit/forms/Line";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyImageView } from "@/ui_kit/views/EmptyViews";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { CommunityCard } from "./CommunityCard";
import { MessageCenterPageState } from "./MessageCenterPageState";
import { MessageGroupRow } from "./MessageGroupRow";

/** The user's inbox, which shows the newest message of each group. */
export const MessageCenterPage = observer(function MessageCenterPage(_: PageProps<"MessageCenterPage">) {
  const state = usePageState(() => new MessageCenterPageState());
  const { bottom } = useSafeAreaInsets();
  const { newest, communityEntries, groups } = state;
  return (
    <View style={styles.page}>
      <AppBar title="消息中心" backgroundColor={AppColors.pageBackground} />
      <Line height={0.5} color={AppColors.shadow} />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 16 }]}>
        <LoadedContent loader={newest} empty={<EmptyImageView />}>
          {() => (
            <>
              <CommunityCard entries={communityEntries} onOpen={(entry) => state.openCommunityList(entry)} />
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
            </>
          )}
        </LoadedContent>
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { flexGrow: 1, gap: 10, padding: 16 },
  groups: { borderRadius: 8, backgroundColor: AppColors.white },
});
