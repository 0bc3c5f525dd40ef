/*
 * Shows a fund's dividends as a small table inside a card, with a link to the full list if there
 * are more than two. The heading and the records use the same row component, so their columns line
 * up.
 */
import { StyleSheet, View } from "react-native";
import type { FundDividendVO } from "@/api/market/notices";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { openFundArchive } from "../../openFundArchive";
import { FundSection } from "../../sections/FundSection";
import { MoreLink } from "../../sections/MoreLink";

/** The latest dividends of a fund. */
export function DividendsSection({ code, dividends }: { code: string; dividends: FundDividendVO[] }) {
  // All dividends passed in are shown, and the number only decides about the link: two records
  // have none, three have one. The link then forms the lower edge of the card, which therefore
  // loses its bottom padding.
  const hasMore = dividends.length > 2;
  return (
    <FundSection title="分红配送" style={hasMore && styles.withLink}>
      <Row cells={["权益登记日", "除息日", "红利发放日", "每10份派息"]} color={AppColors.textSecondary} />
      {dividends.map(({ registrationDate, exDividendDate, paymentDate, tenDividend }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: dividends have no id
        <Row key={index} cells={[registrationDate, exDividendDate, paymentDate, tenDividend]} />
      ))}
      {hasMore && (
        <MoreLink text="更多分红记录" onPress={() => openFundArchive(code, "dividends")} style={styles.more} />
      )}
    </FundSection>
  );
}

/**
 * Without a colour the label keeps its default, which sets the records apart from the grey
 * heading.
 */
function Row({ cells, color }: { cells: (string | undefined)[]; color?: string }) {
  return (
    <View style={styles.row}>
      {cells.map((text, column) => {
        // The last column is aligned to the card's right edge and is narrower than the others,
        // with 8 of 38 parts of the width.
        const isLast = column === cells.length - 1;
        return (
          <Label
            // biome-ignore lint/suspicious/noArrayIndexKey: columns are identified by their index
            key={column}
            size={12}
            font="DIN-Regular"
            color={color}
            align={isLast ? "right" : "left"}
            style={isLast ? styles.last : styles.cell}
          >
            {text || "--"}
          </Label>
        );
      })}
    </View>
  );
}

/**
 * The flex values set the widths regardless of the text, which keeps the columns equal across
 * separate rows.
 */
const styles = StyleSheet.create({
  withLink: { paddingBottom: 0 },
  row: { flexDirection: "row", paddingVertical: 5 },
  cell: { flex: 10 },
  last: { flex: 8 },
  more: { marginTop: 10, borderTopWidth: 0.5, borderColor: "rgba(0, 0, 0, 0.1)" },
});
