import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { ActivityIndicator, ScrollView, StyleSheet, View } from "react-native";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { Loader } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";

interface OrderFrameProps<T> {
  page: PageHandle;
  loader: Loader<T>;
  /** What is seen once it is loaded. */
  children: (value: T) => ReactNode;
  /** Stays beneath it, and is there before. */
  footer?: ReactNode;
}

/** The pages of an order begin in red, and their first card lies over the red's end. */
export const OrderFrame = observer(function OrderFrame<T>({ page, loader, children, footer }: OrderFrameProps<T>) {
  useLightStatusBar(page);
  const { status, value } = loader;
  return (
    <View style={styles.page}>
      <AppBar title="" backIconColor={AppColors.white} backgroundColor={AppColors.brandRed} />
      <View style={styles.body}>
        <View style={styles.band} />
        {status === "loading" && <ActivityIndicator color={AppColors.textSecondary} style={styles.loading} />}
        {status === "failed" && <LoadFailureView message="数据加载失败，请稍后重试" onRetry={() => loader.load()} />}
        {value !== undefined && (
          <ScrollView contentContainerStyle={styles.content}>
            {children(value)}
            {!footer && <ScreenFoot />}
          </ScrollView>
        )}
      </View>
      {footer}
    </View>
  );
});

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
  loading: { marginTop: 180 },
  content: { paddingBottom: 10 },
});
