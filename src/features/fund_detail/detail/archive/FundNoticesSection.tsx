/*
 * Lists a fund's notices in a card. A tap on a notice opens its document in the PDF viewer, and
 * the link at the end leads to the notices in the fund's archive.
 */
import { StyleSheet } from "react-native";
import { type FundNoticeVO, noticeCategoryText } from "@/api/market/notices";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openFundArchive } from "../../openFundArchive";
import { FundSection } from "../../sections/FundSection";
import { MoreLink } from "../../sections/MoreLink";

/** The latest notices of the fund house about a fund. */
export function FundNoticesSection({ code, notices }: { code: string; notices: FundNoticeVO[] }) {
  // The link is shown for any number of notices, so the card can do without bottom padding in
  // every case.
  return (
    <FundSection title="基金公告" style={styles.card}>
      {notices.map((notice, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: notices have no id
        <NoticeRow key={index} notice={notice} />
      ))}
      <MoreLink text="更多公告" onPress={() => openFundArchive(code, "notices")} style={styles.more} />
    </FundSection>
  );
}

/**
 * A missing title is shown as dashes in the row but passed on as an empty text, so the dashes
 * don't become the viewer's title.
 */
function NoticeRow({ notice: { title, url, type, date } }: { notice: FundNoticeVO }) {
  const open = () => pushPage("PdfViewerPage", { title: title ?? "", url, shareable: true });
  return (
    <Touchable accessibilityRole="link" onPress={open} style={styles.row}>
      <Label numberOfLines={2}>{title || "--"}</Label>
      <Label size={12} color={AppColors.textSecondary}>
        {`${noticeCategoryText(type)}  ${date || "--"}`}
      </Label>
    </Touchable>
  );
}

/**
 * The rows are spaced by their own bottom padding, which also separates the last one from the
 * link.
 */
const styles = StyleSheet.create({
  card: { paddingBottom: 0 },
  row: { gap: 5, paddingBottom: 8 },
  more: { marginTop: 2, borderTopWidth: 0.5, borderColor: "rgba(0, 0, 0, 0.1)" },
});
