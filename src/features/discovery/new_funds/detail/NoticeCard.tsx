/*
 * Draws a card with one notice, and a tap on it opens the notice's document.
 */
import { StyleSheet } from "react-native";
import { type FundNoticeVO, noticeCategoryText } from "@/api/market/notices";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openDocument } from "@/web/webPages";

/** Shows the latest notice about the fund. */
export function NoticeCard({ notice: { title = "", url = "", type, date = "--" } }: { notice: FundNoticeVO }) {
  // The dashes for an empty title are for display only, and `openDocument` gets the title as it
  // is. A missing date shows "--" through its default, but an empty one stays empty.
  return (
    <SectionCard title="基金公告" titleSize={15}>
      <Touchable accessibilityRole="link" onPress={() => openDocument({ title, url })} style={styles.notice}>
        <Label numberOfLines={2}>{title || "--"}</Label>
        <Label size={12} weight="500" color={AppColors.textSecondary}>
          {`${noticeCategoryText(type)}  ${date}`}
        </Label>
      </Touchable>
    </SectionCard>
  );
}

const styles = StyleSheet.create({ notice: { gap: 5 } });
