/*
 * Shows the introduction as pages side by side, with dots, a skip button and, on the last page, a
 * button to enter the app. The scroll position is the source of truth: swipes and taps on dots
 * both move the scroll view, whose events set `state.current`. That value then selects the
 * highlighted dot, the playing video and the button for leaving. Both buttons call `state.leave`.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import { type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { scaled, useScreen } from "@/ui_kit/layout/screen";
import { SideScrollView } from "@/ui_kit/lists/SideScrollView";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { OnboardingPageState } from "./OnboardingPageState";
import { OnboardingVideo } from "./OnboardingVideo";
import type { PageText } from "./pageTexts";
import { videos } from "./videos";

/** The introduction: pages to swipe through, each with a heading and a short video. */
export const OnboardingPage = observer(function OnboardingPage({ args }: PageProps<"OnboardingPage">) {
  // Created once, so a later change of `args` has no effect. After the first consent there is no
  // `config`, and the app's own texts are used.
  const [state] = useState(() => new OnboardingPageState(args?.config));
  const { top, bottom } = useSafeAreaInsets();
  // Each page is exactly this wide. Paging, the targets of the dots and the calculation in
  // `onScroll` all depend on that.
  const { width } = useScreen();
  const pages = useRef<ScrollView>(null);
  // Scrolls back to the current page when the phone is folded, because the width of the pages has changed.
  useEffect(() => pages.current?.scrollTo({ x: state.current * width, animated: false }), [state, width]);
  // The page changes halfway: with a width of 400, an offset of 190 gives 0.475 and stays on page
  // 0, while 210 gives 0.525 and turns to page 1.
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    state.turnTo(Math.round(nativeEvent.contentOffset.x / width));
  // Both parts of a heading form the key of its page and its dot, so no two pages may have the
  // same heading. The videos start again from the first if there are more pages than videos. Skip
  // and the enter button exclude each other, so there is one way out on every page.
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <SideScrollView ref={pages} pagingEnabled scrollEventThrottle={16} onScroll={onScroll}>
        {state.texts.map((text, index) => (
          <View key={text.first + text.second} style={[styles.content, { width, paddingTop: scaled(74) }]}>
            <Heading text={text} />
            <View style={styles.picture}>
              <OnboardingVideo source={videos[index % videos.length]} isInView={index === state.current} />
            </View>
          </View>
        ))}
      </SideScrollView>
      <View style={{ gap: scaled(24), paddingTop: scaled(20), paddingBottom: scaled(40) }}>
        <View style={styles.dots}>
          {state.texts.map((text, index) => (
            <Touchable
              key={text.first + text.second}
              label={`第${index + 1}页`}
              hitSlop={8}
              onPress={() => pages.current?.scrollTo({ x: index * width, animated: true })}
              style={[styles.dot, index === state.current && styles.currentDot]}
            />
          ))}
        </View>
        <View style={styles.buttonPlace}>
          {state.isOnLastPage && (
            <Touchable onPress={() => state.leave()} style={styles.button}>
              <Label size={16} weight="500" color={AppColors.white}>
                立即体验
              </Label>
            </Touchable>
          )}
        </View>
      </View>
      {!state.isOnLastPage && (
        <Touchable onPress={() => state.leave()} hitSlop={10} style={[styles.skip, { top: top + 16 }]}>
          <Label size={14} lineHeight={1.5} color={AppColors.white}>
            跳过
          </Label>
        </Touchable>
      )}
    </View>
  );
});

/**
 * The minimum height has room for one line of the heading, 28 × 1.5 = 42 before scaling, the gap
 * of 6 and two lines of description, 2 × 16 × 1.5 = 48. Thus the videos start at the same height
 * whether a description has one line or two.
 */
function Heading({ text }: { text: PageText }) {
  return (
    <View style={[styles.heading, { minHeight: scaled(42) + 54 }]}>
      <Label role="heading" size={scaled(28)} weight="500" lineHeight={1.5} color={text.firstColor}>
        {text.first}
        <Label size={scaled(28)} weight="500" color={text.secondColor}>
          {text.second}
        </Label>
      </Label>
      <Label size={16} lineHeight={1.5} color="#888888" align="center">
        {text.description}
      </Label>
    </View>
  );
}

/**
 * `buttonPlace` is as high as the button and is rendered on every page. Without it, the pages
 * would lose 44 in height when the button appears on the last one.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { height: "100%", alignItems: "center" },
  heading: { alignItems: "center", gap: 6 },
  picture: { flex: 1, justifyContent: "center" },
  dots: { flexDirection: "row", justifyContent: "center", gap: 8 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: "#FFD7D6" },
  currentDot: { backgroundColor: AppColors.brandRed },
  buttonPlace: { height: 44 },
  button: {
    height: 44,
    marginHorizontal: 37.5,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 25,
    backgroundColor: AppColors.brandRed,
  },
  skip: {
    position: "absolute",
    right: 20,
    paddingHorizontal: 14,
    paddingVertical: 4,
    borderRadius: 15,
    backgroundColor: "rgba(0, 0, 0, 0.25)",
  },
});
