import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { companySite, customerServiceHotline } from "@/core/config/settings";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { AboutPageState } from "./AboutPageState";
import { dialHotline, rowsAbout } from "./rowsAbout";

const profile = [
  "岚石基金成立于2008年，是一家专注于公募基金管理的资产管理公司，为个人投资者提供货币、债券、混合、股票、指数和养老等各类基金。",
  "橙舟是岚石基金面向个人投资者的官方应用，在这里可以开户、买卖基金、制定定投计划，随时了解自己的资产。",
];

export const AboutPage = observer(function AboutPage({ page }: PageProps<"AboutPage">) {
  const state = usePageState(() => new AboutPageState(page));
  const { top } = useSafeAreaInsets();
  useLightStatusBar(page);
  return (
    <View style={styles.page}>
      <View style={[styles.picture, { top }]}>
        <Picture name="static/images/ic_about_qlo.png" behind="stretch" />
      </View>
      <AppBar title="" backgroundColor="transparent" backIconColor={AppColors.white} />
      <ScrollView style={styles.sheet} contentContainerStyle={styles.content}>
        <Label role="heading" size={24} weight="500" color={AppColors.textTitle}>
          关于橙舟
        </Label>
        {profile.map((paragraph) => (
          <Label key={paragraph} color={AppColors.textBody} lineHeight={1.7} style={styles.paragraph}>
            {paragraph}
          </Label>
        ))}
        <View style={styles.lines}>
          <Fact label="官方网站" value={companySite} />
          <Fact label="官方微信" value="岚石基金" />
          <Fact label="客服电话" value={customerServiceHotline} onPress={dialHotline} />
          {rowsAbout.map(({ title, open }) => (
            <Way key={title} label={title} onPress={open} />
          ))}
          <Way
            label="当前版本"
            value={state.isChecking ? "正在检查" : state.version}
            onPress={() => state.checkVersion()}
          />
        </View>
        <ScreenFoot />
      </ScrollView>
    </View>
  );
});

function Fact({ label, value, onPress }: { label: string; value: string; onPress?: () => void }) {
  return (
    <Touchable disabled={!onPress} accessibilityRole={onPress ? "link" : "text"} onPress={onPress} style={styles.line}>
      <LineLabel>{label}</LineLabel>
      <Label size={15} color={onPress ? AppColors.brandRed : AppColors.textPrimary}>
        {value}
      </Label>
    </Touchable>
  );
}

function Way({ label, value, onPress }: { label: string; value?: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.line}>
      <LineLabel>{label}</LineLabel>
      {value !== undefined && (
        <Label size={13} color={AppColors.textSecondary}>
          {value}
        </Label>
      )}
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
}

function LineLabel({ children }: { children: string }) {
  return (
    <Label size={13} color={AppColors.textSecondary} style={styles.label}>
      {children}
    </Label>
  );
}

const styles = StyleSheet.create({
  // The picture begins below the status bar, which gets the colour of the picture's upper edge.
  page: { flex: 1, backgroundColor: AppColors.brandRed },
  picture: { position: "absolute", left: 0, right: 0, aspectRatio: 375 / 812 },
  sheet: {
    flex: 1,
    marginTop: 55,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: AppColors.white,
  },
  content: { paddingHorizontal: 16, paddingTop: 24, paddingBottom: 40 },
  paragraph: { marginTop: 12 },
  lines: { marginTop: 20 },
  line: {
    minHeight: 46,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    borderBottomWidth: 0.5,
    borderBottomColor: AppColors.shadow,
  },
  label: { flex: 1 },
});
