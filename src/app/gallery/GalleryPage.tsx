import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { TabBar } from "@/ui_kit/views/TabBar";
import { chartSections } from "./chartSections";
import { FundSectionsSection } from "./FundSectionsSection";
import { formSections } from "./formSections";
import { PicturesSection } from "./PicturesSection";
import { VerificationSection } from "./VerificationSection";
import { viewSections } from "./viewSections";

export const gallerySections = [
  ...viewSections,
  ...formSections,
  ...chartSections,
  { title: "基金详情", view: FundSectionsSection },
  { title: "交易确认", view: VerificationSection },
  { title: "图片", view: PicturesSection },
];
const titles = gallerySections.map(({ title }) => title);

/** For development: shows the parts of the interface kit in their states. Each group has a tab. */
export function GalleryPage({ args }: PageProps<"GalleryPage">) {
  const [selected, setSelected] = useState(() => Math.max(titles.indexOf(args?.section ?? ""), 0));
  const Section = gallerySections[selected]?.view;
  return (
    <View style={styles.page}>
      <AppBar title="组件" />
      <TabBar titles={titles} selected={selected} onSelect={setSelected} gap={24} style={styles.tabs} />
      <View style={styles.section}>{Section && <Section />}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.pageBackground },
  tabs: { backgroundColor: AppColors.white },
  section: { flex: 1 },
});
