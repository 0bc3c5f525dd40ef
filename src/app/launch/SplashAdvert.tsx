/*
 * Draws the advert that `LaunchPageState` has chosen and passes the user's actions back to it. The
 * loaded picture reports its size, which makes the advert visible and starts the countdown; a
 * picture that fails leads straight to the next page. `Buttons` observes the remaining seconds, so
 * a tick redraws the buttons and not the picture.
 */
import { observer } from "mobx-react-lite";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { SplashAdVO } from "@/api/market/launch";
import { isNotEmptyString } from "@/core/text";
import { isLarge, phoneWidth, scaled, useScreen } from "@/ui_kit/layout/screen";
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

/** An advert over the whole page, or above the logo. It is transparent until its picture has loaded. */
export function SplashAdvert({ advert, state }: Props) {
  // Undefined until the picture has loaded, so it also serves as the sign that the advert can be
  // seen and tapped.
  const [size, setSize] = useState<{ width: number; height: number }>();
  const show = (picture: { width: number; height: number }) => {
    setSize(picture);
    state.pictureShown();
  };
  // A missing `fullScreen` counts as true. Only an explicit false leaves room for the logo.
  const isWhole = advert.fullScreen !== false;
  const screen = useScreen();
  const picture = (
    <RemoteImage
      address={advert.beginImg}
      // Adverts are made for phones. With "cover", a large screen would show only a small part.
      fit={isLarge(screen) ? "contain" : "cover"}
      label={isWhole ? undefined : advert.title}
      style={styles.whole}
      onLoad={show}
      onError={() => state.goNext()}
    />
  );
  if (isWhole) {
    // The buttons are siblings of the touchable picture and come after it, so they lie on top, and
    // a tap on skip isn't also a tap on the advert. The picture can't be tapped while it is still
    // invisible, but skipping already works.
    return (
      <View style={[StyleSheet.absoluteFill, size && styles.loaded]}>
        <Touchable label={advert.title} disabled={!size} onPress={() => state.onAdvertTap()} style={styles.whole}>
          {picture}
        </Touchable>
        <Buttons tip={size && advert.tip} state={state} reachesBottom />
      </View>
    );
  }
  // Here only the tip opens the advert's target, not the picture. Once the size is known, the box
  // takes the picture's proportions: 1080 × 1920 on a page 360 wide asks for a height of 640. If
  // the page is 700 high, the box shrinks to 600, because the logo keeps at least 100.
  return (
    <View style={[StyleSheet.absoluteFill, size && styles.loaded]}>
      <View style={size ? { aspectRatio: size.width / size.height, flexShrink: 1 } : styles.whole}>
        {picture}
        <Buttons tip={size && advert.tip} state={state} />
      </View>
      {size && (
        <View style={styles.logo}>
          <Picture name="static/images/ic_splash_slg.png" />
        </View>
      )}
    </View>
  );
}

/**
 * `tip` stays undefined until the picture has loaded, which leaves only the skip button.
 * `reachesBottom` says that the parent extends to the screen's lower edge, so the safe area must
 * be added: an inset of 34 puts the tip at 38 + 34 = 72.
 */
interface ButtonsProps {
  tip: string | undefined;
  state: LaunchPageState;
  reachesBottom?: boolean;
}

/**
 * The skip button stays at least 50 from the top and 10 below the safe area: an inset of 20 gives
 * 50, one of 59 gives 69.
 */
const Buttons = observer(function Buttons({ tip, state, reachesBottom = false }: ButtonsProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <>
      <Touchable onPress={() => state.goNext()} hitSlop={10} style={[styles.skip, { top: Math.max(50, top + 10) }]}>
        <Label size={scaled(15)} color={AppColors.white}>
          {`${state.remaining} 跳过`}
        </Label>
      </Touchable>
      {isNotEmptyString(tip) && (
        <Touchable
          onPress={() => state.onAdvertTap()}
          style={[styles.tip, { width: phoneWidth() - 120, bottom: 38 + (reachesBottom ? bottom : 0) }]}
        >
          <Label size={20} color={AppColors.white} numberOfLines={1}>
            {tip}
          </Label>
        </Touchable>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  loaded: { backgroundColor: AppColors.white },
  whole: { width: "100%", height: "100%" },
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
    alignSelf: "center",
    height: 60,
    paddingHorizontal: 16,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 30,
    backgroundColor: "rgba(0, 0, 0, 0.7)",
  },
});
