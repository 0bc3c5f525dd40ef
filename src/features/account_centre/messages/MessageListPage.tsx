import { StyleSheet, View } from "react-native";
import { PagedList } from "@/ui_kit/lists/PagedList";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { MessageCard } from "./MessageCard";
import { MessageListPageState } from "./MessageListPageState";

/** The messages of one group, the newest first. */
export function MessageListPage({ args }: PageProps<"MessageListPage">) {
  const state = usePageState(() => new MessageListPageState(args.msgType));
  return (
    <View style={styles.page}>
      <AppBar title={args.title} />
      <PagedList loader={state.messages} renderRow={(message) => <MessageCard message={message} />} rowHeight={120} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.pageBackground } });
