import { observer } from "mobx-react-lite";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { SplashAdVO } from "@/api/market/launch";
import { isNotEmptyString } from "@/core/text";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { LaunchPageState } from "./LaunchPageState";

interface Props {
  advert: SplashAdVO;
  state: LaunchPageState;
}

/** An advert over the whole page, or above the logo. */
export function SplashAdvert({ advert, state }: Props) {
  const { bottom } = useSafeAreaInsets();
  if (advert.fullScreen !== false) {
    return (
      <View style={styles.page}>
        <Touchable label={advert.title} onPress={() => state.onAdvertTap()} style={styles.whole}>
          <RemoteImage address={advert.beginImg} style={styles.whole} onError={() => state.goNext()} />
        </Touchable>
        <Buttons advert={advert} state={state} bottomInset={bottom} />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <FramedPicture advert={advert} state={state} />
      <View style={styles.logo}>
        <Picture name="static/images/ic_splash_slg.png" />
      </View>
    </View>
  );
}

/** As wide as the page and as high as the picture wants. */
function FramedPicture({ advert, state }: Props) {
  const [ratio, setRatio] = useState<number>();
  return (
    <View style={ratio ? { aspectRatio: ratio, flexShrink: 1 } : styles.loading}>
      <RemoteImage
        address={advert.beginImg}
        label={advert.title}
        style={styles.whole}
        onLoad={({ width, height }) => setRatio(width / height)}
        onError={() => state.goNext()}
      />
      <Buttons advert={advert} state={state} bottomInset={0} />
    </View>
  );
}

const Buttons = observer(function Buttons({ advert, state, bottomInset }: Props & { bottomInset: number }) {
  const { top } = useSafeAreaInsets();
  return (
    <>
      <Touchable onPress={() => state.goNext()} hitSlop={10} style={[styles.skip, { top: Math.max(50, top + 10) }]}>
        <Label size={scaled(15)} color={AppColors.white}>
          {`${state.remaining} 跳过`}
        </Label>
      </Touchable>
      {isNotEmptyString(advert.tip) && (
        <Touchable onPress={() => state.onAdvertTap()} style={[styles.tip, { bottom: 38 + bottomInset }]}>
          <Label size={20} color={AppColors.white} numberOfLines={1}>
            {advert.tip}
          </Label>
        </Touchable>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  whole: { width: "100%", height: "100%" },
  loading: { height: "80%" },
  logo: { flexGrow: 1, minHeight: 100, alignItems: "center", justifyContent: "center" },
  skip: {
    position: "absolute",
    right: 20,
    height: 25,
    paddingHorizontal: 15,
    justifyContent: "center",
    borderRadius: 15,
    backgroundColor: "rgba(0, 0, 0, 0.5)",
  },
  tip: {
    position: "absolute",
    left: 60,
    right: 60,
    height: 60,
    paddingHorizontal: 16,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 30,
    backgroundColor: "rgba(0, 0, 0, 0.7)",
  },
});
