import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { Loader } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";

interface OrderFrameProps<T> {
  page: PageHandle;
  loader: Loader<T>;
  /** The text to show if loading fails. */
  failure?: string;
  /** Renders the loaded value. */
  children: (value: T) => ReactNode;
  /** Stays at the bottom of the screen while the content scrolls. Shown even before the content is loaded. */
  footer?: ReactNode;
}

/** The frame of an order's pages: a red app bar, and below it a red band that the first card overlaps. */
export function OrderFrame<T>({ page, loader, failure, children, footer }: OrderFrameProps<T>) {
  useLightStatusBar(page);
  return (
    <View style={styles.page}>
      <AppBar title="" backIconColor={AppColors.white} backgroundColor={AppColors.brandRed} />
      <View style={styles.body}>
        <View style={styles.band} />
        <LoadedContent loader={loader} failure={failure}>
          {(value) => (
            <ScrollView contentContainerStyle={styles.content}>
              {children(value)}
              {!footer && <ScreenFoot />}
            </ScrollView>
          )}
        </LoadedContent>
      </View>
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  body: { flex: 1 },
  band: {
    position: "absolute",
    left: 0,
    right: 0,
    height: 102,
    ...gradient("linear-gradient(to bottom, #EF3C34 47%, #EF3C3400)"),
  },
  content: { paddingBottom: 10 },
});
