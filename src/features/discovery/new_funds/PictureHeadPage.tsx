import { type ReactNode, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { APP_BAR_HEIGHT, AppBar, type AppBarProps } from "@/ui_kit/views/AppBar";

interface PictureHeadPageProps extends Pick<AppBarProps, "title" | "titleStyle" | "actions"> {
  page: PageHandle;
  /** Pictures behind the top of the page, the lowest layer first. Their heights don't include the status bar. */
  pictures: readonly (readonly [name: PictureName, height: number])[];
  /** The colour of the app bar once the page is scrolled. */
  color: string;
  /** Stays at the bottom of the screen while the content scrolls. */
  footer?: ReactNode;
  children: ReactNode;
}

/** A page whose content scrolls over pictures, and disappears under the app bar. */
export function PictureHeadPage({ page, pictures, color, footer, children, ...bar }: PictureHeadPageProps) {
  const { top, bottom } = useSafeAreaInsets();
  useLightStatusBar(page);
  const [isScrolled, setIsScrolled] = useState(false);
  return (
    <View style={styles.page}>
      {pictures.map(([name, height]) => (
        <View key={name} style={[styles.behind, { height: top + height }]}>
          <Picture name={name} behind="stretch" />
        </View>
      ))}
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
        contentContainerStyle={[
          styles.content,
          { paddingTop: top + APP_BAR_HEIGHT },
          !footer && { paddingBottom: bottom },
        ]}
      >
        {children}
      </ScrollView>
      <View style={styles.bar}>
        <AppBar
          titleColor={AppColors.white}
          backIconColor={AppColors.white}
          backgroundColor={isScrolled ? color : "transparent"}
          {...bar}
        />
      </View>
      {footer && <View style={[styles.footer, { paddingBottom: bottom }]}>{footer}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  behind: { position: "absolute", top: 0, left: 0, right: 0 },
  content: { flexGrow: 1 },
  bar: { position: "absolute", top: 0, left: 0, right: 0 },
  footer: { backgroundColor: AppColors.white },
});
