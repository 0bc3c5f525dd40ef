import { observer } from "mobx-react-lite";
import { lazy, Suspense } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LaunchPageState } from "./LaunchPageState";

const SplashAdvert = lazy(async () => ({ default: (await import("./SplashAdvert")).SplashAdvert }));

export const LaunchPage = observer(function LaunchPage() {
  const state = usePageState(() => new LaunchPageState());
  return (
    <>
      <Brand />
      {state.advert && (
        <Suspense fallback={null}>
          <SplashAdvert advert={state.advert} state={state} />
        </Suspense>
      )}
    </>
  );
});

function Brand() {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <View style={[styles.foot, { paddingBottom: 40 + bottom }]}>
        <Picture name="static/images/ic_splash_slg.png" />
        <View style={styles.support}>
          <Label size={11} color={AppColors.textBody}>
            橙舟支持
          </Label>
          <View style={styles.badge}>
            <Label size={10} weight="500" color={AppColors.brandRed}>
              IPv6
            </Label>
          </View>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: "flex-end", backgroundColor: AppColors.white },
  foot: { alignItems: "center", gap: 20 },
  support: { flexDirection: "row", alignItems: "center", height: 20, gap: 2 },
  badge: {
    height: 14,
    justifyContent: "center",
    paddingHorizontal: 1.5,
    borderWidth: 0.5,
    borderRadius: 2,
    borderColor: AppColors.brandRed,
  },
});
