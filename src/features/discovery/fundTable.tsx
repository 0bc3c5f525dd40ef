/*
 * Builds the headers, cells and columns that tables of funds have in common. The builders of
 * figure columns all end in `figureColumn`, which sets the width, the key and the text for screen
 * readers. Sortable headers know the funds only through `SortedFunds`: they show its `sort` and
 * call its `toggleSort`, and the sorting itself is left to the object behind it.
 */
import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ChangeLabel } from "@/ui_kit/format/ChangeLabel";
import { formatDecimal } from "@/ui_kit/format/numbers";
import type { TableColumn } from "@/ui_kit/lists/DataTable";
import { SortHeader, type SortHeaderProps } from "@/ui_kit/lists/SortHeader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import type { FundEstimates, FundWithEstimate } from "./FundEstimates";
import { type FavoriteFundsSortType, orderOf, type SortColumn } from "./fundSorting";

/**
 * Exported because a table makes its own name column, while figure columns get their width from
 * `figureColumn`.
 */
export const NAME_WIDTH = 188;
const FIGURE_WIDTH = 80;

export function NameHeader() {
  return (
    <View style={styles.name}>
      <Label size={12} color={AppColors.textBody}>
        基金名称
      </Label>
    </View>
  );
}

/**
 * A list that can sort by more columns fits as well, so each builder asks just for the one it
 * uses.
 */
interface SortedFunds<Column extends SortColumn> {
  sort: FavoriteFundsSortType;
  toggleSort: (column: Column) => void;
}

interface SortedHeaderProps<Column extends SortColumn> extends Pick<SortHeaderProps, "title" | "badge"> {
  funds: SortedFunds<Column>;
  column: Column;
  /** Returns the day of the column's figures, which the header shows below the title. */
  day: () => string | undefined;
}

/** The header of a column by which the funds can be sorted. */
export const SortedHeader = observer(function SortedHeader<Column extends SortColumn>(
  props: SortedHeaderProps<Column>,
) {
  // `day` is called while the header renders, so this observer follows the observable state it
  // reads. An empty day is shown as "--", just like a missing one.
  const { funds, column, day, ...look } = props;
  return (
    <SortHeader
      note={day() || "--"}
      order={orderOf(column, funds.sort)}
      onPress={() => funds.toggleSort(column)}
      {...look}
    />
  );
});

interface NameCellProps {
  name: string | undefined;
  code: string | undefined;
  /** Shown after the fund's code. */
  children?: ReactNode;
}

export function NameCell({ name, code, children }: NameCellProps) {
  return (
    <View style={styles.name}>
      <Label size={15} lineHeight={1.2} numberOfLines={2}>
        {name ?? "--"}
      </Label>
      <View style={styles.code}>
        <Label size={12} font="DIN-Regular" color={AppColors.textSecondary}>
          {code ?? "--"}
        </Label>
        {children}
      </View>
    </View>
  );
}

interface FigureColumn<Fund> {
  title: string;
  header?: ReactNode;
  cell: (fund: Fund) => ReactNode;
  /** The cell's texts for screen readers. */
  figures: (fund: Fund) => string[];
}

/**
 * The title doubles as the column's key, so two columns of one table must not share a title.
 */
export function figureColumn<Fund>({ title, header, cell, figures }: FigureColumn<Fund>): TableColumn<Fund> {
  const known = (fund: Fund) => figures(fund).filter((figure) => figure !== "--");
  return {
    key: title,
    width: FIGURE_WIDTH,
    header: header ?? <SortHeader title={title} />,
    cell,
    // Figures that read "--" are left out: 净值 with "1.2345" and "--" is spoken as "净值 1.2345". If
    // none is left the text is empty, so the title isn't read out alone.
    spoken: (fund) => (known(fund).length > 0 ? [title, ...known(fund)].join(" ") : ""),
  };
}

const valueText = (value: number | undefined) => formatDecimal(value, { decimals: 4 });
const changeText = (change: number | undefined) => formatDecimal(change, { signedPercent: true });

function Value({ value }: { value: number | undefined }) {
  return (
    <Label size={15} font="DIN-Medium">
      {valueText(value)}
    </Label>
  );
}

/** A net value, and beneath it how much it has changed. */
function ValueCell({ value, change }: { value: number | undefined; change: number | undefined }) {
  return (
    <>
      <Value value={value} />
      <ChangeLabel size={15} value={change} style={styles.change} />
    </>
  );
}

export function valueColumn(
  funds: SortedFunds<"value">,
  day: () => string | undefined,
): TableColumn<{ value?: number; change?: number }> {
  const title = "净值";
  return figureColumn({
    title,
    header: <SortedHeader funds={funds} column="value" title={title} day={day} />,
    cell: ({ value, change }) => <ValueCell value={value} change={change} />,
    figures: ({ value, change }) => [valueText(value), changeText(change)],
  });
}

/** The column of estimated net values (估值). Some funds have no estimate. */
export function estimateColumn(
  funds: SortedFunds<"estimate"> & { estimates: FundEstimates },
  badge?: SortHeaderProps["badge"],
): TableColumn<FundWithEstimate> {
  const title = "估值";
  // Taken when the column is built. The cells and the header keep to this object, so a list with
  // other estimates needs new columns.
  const { estimates } = funds;
  return figureColumn({
    title,
    header: <SortedHeader funds={funds} column="estimate" title={title} day={() => estimates.day} badge={badge} />,
    cell: (fund) => {
      const { nav, change } = estimates.of(fund);
      // A net value of 0 counts as no estimate, like a missing one, and gets no change beneath it.
      return nav ? <ValueCell value={nav} change={change} /> : <Value value={nav} />;
    },
    figures: (fund) => {
      const { nav, change } = estimates.of(fund);
      // Makes the same choice as the cell. Without figures, `figureColumn` gives an empty spoken
      // text.
      return nav ? [valueText(nav), changeText(change)] : [];
    },
  });
}

/**
 * Without a `header` the column gets the plain one from `figureColumn`, which has no order and no
 * press handler.
 */
export function changeColumn<Fund>(
  title: string,
  changeOf: (fund: Fund) => number | undefined,
  header?: ReactNode,
): TableColumn<Fund> {
  return figureColumn({
    title,
    header,
    cell: (fund) => <ChangeLabel size={15} value={changeOf(fund)} />,
    figures: (fund) => [changeText(changeOf(fund))],
  });
}

/**
 * The order of the entries is the order of the columns. Each key must be the name of the fund's
 * field, because `periodColumns` reads the figure with it.
 */
const periods = {
  weekChange: "近一周",
  monthChange: "近一月",
  threeMonthChange: "近三月",
  sixMonthChange: "近半年",
  yearChange: "近一年",
  threeYearChange: "近三年",
  fiveYearChange: "近五年",
  ytdChange: "今年来",
  fromStartChange: "成立以来",
};
type Period = keyof typeof periods;

/** Columns with each fund's change over a week, a month and so on, up to its whole life. */
export function periodColumns({ omitted }: { omitted?: Period } = {}): TableColumn<Partial<Record<Period, number>>>[] {
  // `Object.keys` is typed as plain strings, so the cast is needed to look up titles and figures
  // by period.
  const shown = (Object.keys(periods) as Period[]).filter((period) => period !== omitted);
  return shown.map((period) => changeColumn(periods[period], (fund) => fund[period]));
}

const styles = StyleSheet.create({
  name: { paddingLeft: 15, paddingRight: 8, gap: 4 },
  code: { flexDirection: "row", alignItems: "center" },
  change: { marginTop: 4 },
});
