/*
 * Draws the headers and rows of two tables, the returns per stage and the values per day. Header
 * and row are separate components, so their columns line up only because both use the same widths
 * and weights in the same order. A cell has either a fixed width, in the first column, or a
 * weight. Money funds have one column less, and header and row must switch together. Signed
 * percentages share one cell that formats and colours them.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { NavHistoryPointVO, StageGainVO } from "@/api/market/netValues";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { formatDecimal, formatSigned, type NumberPattern } from "@/ui_kit/format/numbers";
import { signColor } from "@/ui_kit/format/riseFall";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/**
 * The default height of a row. The paged list of days relies on the same number.
 */
export const ROW_HEIGHT = 50;

/**
 * What a caller may adjust in a row. Values left out reach Row as undefined and so take its
 * defaults, a height of 50 and a divider.
 */
interface RowLook {
  isMoneyFund: boolean;
  height?: number;
  hasDivider?: boolean;
}

/**
 * The weights are 7, 7 and 9, or 8 and 9 for a money fund. On a screen 375 points wide, 375 - 32 -
 * 60 = 283 points remain beside the first column, so the rank gets 283 × 9 / 23, about 111, or 283
 * × 9 / 17, about 150.
 */
export function StageGainsHeader({ isMoneyFund }: { isMoneyFund: boolean }) {
  return (
    <Header>
      <Title text="阶段涨幅" width={STAGE_WIDTH} />
      <Title text="涨跌幅" share={isMoneyFund ? 8 : 7} />
      {!isMoneyFund && <Title text="同类平均" share={7} />}
      <Touchable
        label="同类排行的来源"
        onPress={() => showAlertDialog(RANK_SOURCE, { leftText: "我知道了", singleColor: AppColors.brandRed })}
        hitSlop={{ top: 5, bottom: 5 }}
        style={styles.rank}
      >
        <Title text="同类排行" />
        <Picture name="static/images/ic_info.png" size={12} />
      </Touchable>
    </Header>
  );
}

const RANK_SOURCE = "排名数据来源于中国银河证券，根据银河证券公募基金分类体系三级分类排名";

/**
 * The rank and the total form one cell in two colours, for example "12 / 300", or "-- / --" if
 * both are missing.
 */
export function StageGainsRow({ row, isMoneyFund, ...look }: RowLook & { row: StageGainVO }) {
  const { stage = "--", change, average, rank = "--", total = "--" } = row;
  return (
    <Row {...look}>
      <Figure text={stage} width={STAGE_WIDTH} />
      <Change value={change} share={isMoneyFund ? 8 : 7} />
      {!isMoneyFund && <Change value={average} share={7} />}
      <Figure text={`${rank} `} share={9}>
        <Label font="DIN-Medium" color={AppColors.textSecondary}>
          {`/ ${total}`}
        </Label>
      </Figure>
    </Row>
  );
}

export function NavHistoryHeader({ isMoneyFund }: { isMoneyFund: boolean }) {
  return (
    <Header>
      <Title text="日期" width={DATE_WIDTH} />
      <Title text={isMoneyFund ? "万份收益" : "单位净值"} share={8} />
      {!isMoneyFund && <Title text="累计净值" share={8} />}
      <Title text={isMoneyFund ? "七日年化收益率" : "日增长率"} share={isMoneyFund ? 10 : 8} />
    </Header>
  );
}

/**
 * The same record type serves both kinds of fund, and isMoneyFund selects the fields to read. The
 * weights are 8, 8 and 8, or 8 and 10 for a money fund, whose last title is longer. They must
 * equal those in NavHistoryHeader.
 */
export function NavHistoryRow({ row, isMoneyFund, ...look }: RowLook & { row: NavHistoryPointVO }) {
  const { stage = "--", unit, addUp, growthRate, dailyYieldBp, sevenDayAnnualYield } = row;
  return (
    <Row {...look}>
      <Figure text={stage} width={DATE_WIDTH} />
      <Figure text={formatDecimal(isMoneyFund ? dailyYieldBp : unit, { decimals: 4 })} share={8} />
      {!isMoneyFund && <Figure text={formatDecimal(addUp, { decimals: 4 })} share={8} />}
      {isMoneyFund ? (
        <Change value={sevenDayAnnualYield} pattern="0.000" share={10} />
      ) : (
        <Change value={growthRate} share={8} />
      )}
    </Row>
  );
}

function Header({ children }: { children: ReactNode }) {
  return <View style={[styles.row, styles.header]}>{children}</View>;
}

interface RowProps {
  height?: number;
  hasDivider?: boolean;
  children: ReactNode;
}

function Row({ height = ROW_HEIGHT, hasDivider = true, children }: RowProps) {
  return <View style={[styles.row, { height }, hasDivider && styles.divided]}>{children}</View>;
}

/** In points. The width of the first column in each table. The other columns share the rest. */
const STAGE_WIDTH = 60;
const DATE_WIDTH = 76;

interface CellProps {
  /** The column's weight (`flex`) when the rest of the width is divided among the other columns. */
  share?: number;
  /** In points. Only set for the first column, which is aligned to the left. The others are aligned to the right. */
  width?: number;
}

/**
 * The title of the rank column gets neither share nor width. Its flex is then undefined and it
 * takes its natural size, while the button around it carries the weight of 9.
 */
function Title({ text, share, width }: CellProps & { text: string }) {
  return (
    <Label
      size={12}
      color={AppColors.textSecondary}
      align={width ? "left" : "right"}
      numberOfLines={1}
      style={width ? { width } : { flex: share }}
    >
      {text}
    </Label>
  );
}

interface FigureProps extends CellProps {
  text: string;
  color?: string;
  /**
   * Drawn inside the same label, so that it follows the text on its single line, as the total
   * follows the rank.
   */
  children?: ReactNode;
}

function Figure({ text, share, width, color = "#212223", children }: FigureProps) {
  return (
    <Label
      font="DIN-Medium"
      color={color}
      align={width ? "left" : "right"}
      numberOfLines={1}
      style={width ? { width } : { flex: share }}
    >
      {text}
      {children}
    </Label>
  );
}

/**
 * The colour comes from the number and not from the formatted text, so rounding in the text has no
 * influence on it. A missing value is shown as "--".
 */
function Change({ value, pattern, share }: { value: number | undefined; pattern?: NumberPattern; share: number }) {
  const text = formatSigned(value, { percent: true, pattern, whenMissing: "--" });
  return <Figure text={text} color={signColor(value)} share={share} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", marginHorizontal: 16 },
  header: { height: 34 },
  divided: { borderBottomWidth: 0.5, borderColor: "rgba(0, 0, 0, 0.1)" },
  rank: { flex: 9, flexDirection: "row", alignItems: "center", justifyContent: "flex-end", gap: 5 },
});
