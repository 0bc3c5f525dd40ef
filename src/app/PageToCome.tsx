import { ScrollView, StyleSheet, View } from "react-native";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";

/** Stands in for a page that isn't built yet. */
export function PageToCome({ args, page }: { args: unknown; page: PageHandle }) {
  const listed = JSON.stringify(args, (_, value) => (typeof value === "function" ? "(function)" : value), 2);
  return (
    <View style={styles.page}>
      <AppBar title={page.name} />
      <ScrollView contentContainerStyle={styles.content}>
        <Label size={16} weight="500">
          这个页面还没有做好
        </Label>
        <Label color={AppColors.textBody}>{listed ?? "—"}</Label>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { padding: 20, gap: 12 },
});
