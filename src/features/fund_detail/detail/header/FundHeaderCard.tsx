/*
 * Draws the top card of a fund's page from a record that may still be loading. The card splits the
 * record up: labels and buyers become chips, and the quotation is spread as props into the sale
 * line and the two figures. None of the parts keeps state. The minimum heights in the shared
 * styles keep the rows of chips and figures from collapsing while their data is absent.
 */
import { StyleSheet, View } from "react-native";
import type { FundDetailVO, FundQuotationVO } from "@/api/market/fundDetail";
import { isNotEmptyString } from "@/core/text";
import { formatSigned } from "@/ui_kit/format/numbers";
import { signColor } from "@/ui_kit/format/riseFall";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { BoxedText } from "@/ui_kit/views/BoxedText";
import { Label } from "@/ui_kit/views/Label";
import { FundSection } from "../../sections/FundSection";
import type { FundShown } from "../FundShown";

interface FundHeaderCardProps extends FundShown {
  /** The fund's record. Until it is loaded, the card keeps the space for the figures. */
  detail: FundDetailVO | undefined;
}

/** The fund's name, code and labels, and its two main figures. */
export function FundHeaderCard({ code, name, detail }: FundHeaderCardProps) {
  // Without a record, labels is empty and the other two are undefined, so that the name, the code
  // and the empty row for the figures remain.
  const { labels = [], havingTradeAccountNum: buyers, quotationData: quotation } = detail ?? {};
  return (
    <FundSection>
      <Label role="heading" aria-level={2} size={16} weight="600">
        {name}
      </Label>
      <View style={styles.chips}>
        <Label size={13} font="DIN-Medium">
          {code}
        </Label>
        {labels.map((label, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the back-end may repeat a label
          <Chip key={index} text={label} isFirst={label === labels[0]} />
        ))}
        {isNotEmptyString(buyers) && (
          <View style={[styles.chip, { borderColor: AppColors.brandRed }]}>
            <Picture name="static/images/ic_fund_detail_hot.png" size={{ width: 9, height: 12 }} />
            <Label size={10} color={AppColors.brandRed} numberOfLines={1}>{`超${buyers}人买过`}</Label>
          </View>
        )}
      </View>
      {isNotEmptyString(quotation?.saleLabel) && <SaleLine {...quotation} />}
      <View style={styles.figures}>{quotation && <Figures {...quotation} />}</View>
    </FundSection>
  );
}

/**
 * The chip has a fixed height of 18, so its text has to stay on one line. Text and border change
 * colour together.
 */
function Chip({ text, isFirst }: { text: string; isFirst: boolean }) {
  return (
    <BoxedText
      size={10}
      color={isFirst ? AppColors.gold : AppColors.textPrimary}
      numberOfLines={1}
      box={[styles.chip, { borderColor: isFirst ? AppColors.gold : "#CCCCCC" }]}
    >
      {text}
    </BoxedText>
  );
}

/**
 * The caller renders this only if saleLabel is not empty, so hotSale alone never brings up the
 * badge. The text may shrink, which lets a long label wrap to two lines beside the badge instead
 * of running past the edge.
 */
function SaleLine({ hotSale, saleLabel }: FundQuotationVO) {
  return (
    <View style={styles.sale}>
      {hotSale && (
        <View style={styles.hot}>
          <Picture name="static/images/ic_fund_detail_hot.png" size={11} color={AppColors.white} />
          <Label size={11} color={AppColors.white}>
            热销
          </Label>
        </View>
      )}
      <Label size={11} color={AppColors.textBody} numberOfLines={2} style={styles.saleText}>
        {saleLabel}
      </Label>
    </View>
  );
}

/**
 * The left value is formatted here, with a sign and a percent sign, and coloured by its sign. The
 * right value is shown as it arrives, and only a missing or empty one becomes "--". Its caption
 * joins two fields: "NAV" and "05-06" give "NAV(05-06)", and without the second field "NAV(--)".
 */
function Figures(quotation: FundQuotationVO) {
  const { leftValue, leftLabel, rightValue, rightLabel, rightValueExt, fundNavWithTrade } = quotation;
  // Applies to the left figure only: three decimals if the trade flags hold a cashFundCode,
  // otherwise two.
  const pattern = fundNavWithTrade?.cashFundCode ? "0.000" : "0.00";
  return (
    <>
      <Figure
        value={formatSigned(leftValue, { pattern, plus: true, percent: true })}
        color={signColor(leftValue)}
        label={leftLabel || "--"}
      />
      <Figure
        value={rightValue || "--"}
        color={AppColors.textTitle}
        label={`${rightLabel ?? "- -"}(${rightValueExt || "--"})`}
      />
    </>
  );
}

/**
 * Both figures get half of the row. A value too long for its half is drawn in a smaller font than
 * 30 instead of wrapping.
 */
function Figure({ value, color, label }: { value: string; color: string; label: string }) {
  return (
    <View style={styles.figure}>
      <Label size={30} font="DIN-Bold" color={color} numberOfLines={1} adjustsFontSizeToFit>
        {value}
      </Label>
      <Label size={11} color={AppColors.textHint} numberOfLines={1}>
        {label}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6, marginTop: 8, minHeight: 18 },
  chip: {
    maxWidth: "100%",
    height: 18,
    flexDirection: "row",
    alignItems: "center",
    gap: 2,
    paddingHorizontal: 6,
    borderWidth: 0.5,
    borderRadius: 8.5,
  },
  sale: { flexDirection: "row", alignItems: "center", gap: 5, marginTop: 8 },
  saleText: { flexShrink: 1 },
  hot: {
    flexDirection: "row",
    alignItems: "center",
    gap: 2,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 50,
    backgroundColor: AppColors.brandRed,
  },
  figures: { minHeight: 54, flexDirection: "row", gap: 24, marginTop: 12 },
  figure: { flex: 1, gap: 4 },
});
