import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Line } from "@/ui_kit/forms/Line";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";

/** Shows the whole text of a message that is too long for the list. */
export function MessageDetailPage({ args: { message } }: PageProps<"MessageDetailPage">) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <AppBar title="消息详情" />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}>
        <Label role="heading" size={18} weight="500" color={AppColors.textTitle} lineHeight={1.4}>
          {message.messageTitle}
        </Label>
        <Label size={12} color={AppColors.textHint} style={styles.date}>
          {message.messageDate}
        </Label>
        <Line height={0.5} color={AppColors.shadow} />
        <Label size={15} font="DIN-Regular" lineHeight={1.5} style={styles.text}>
          {message.messageContent}
        </Label>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  content: { padding: 16 },
  date: { marginTop: 6, marginBottom: 12 },
  text: { marginTop: 12 },
});
