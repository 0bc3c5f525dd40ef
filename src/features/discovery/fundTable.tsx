import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ChangeLabel } from "@/ui_kit/format/ChangeLabel";
import { formatDecimal } from "@/ui_kit/format/numbers";
import type { TableColumn } from "@/ui_kit/lists/DataTable";
import { SortHeader, type SortHeaderProps } from "@/ui_kit/lists/SortHeader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { type FavoriteFundsSortType, orderOf, type SortColumn } from "./fundSorting";

export const NAME_WIDTH = 188;
export const FIGURE_WIDTH = 80;

export function NameHeader() {
  return (
    <View style={styles.name}>
      <Label size={12} color={AppColors.textBody}>
        基金名称
      </Label>
    </View>
  );
}

interface SortedHeaderProps<Column extends SortColumn> extends Pick<SortHeaderProps, "title" | "badge"> {
  funds: { sort: FavoriteFundsSortType; toggleSort: (column: Column) => void };
  column: Column;
  /** That of the figures. */
  day: () => string | undefined;
}

/** The head of a column by which the funds can be sorted. */
export const SortedHeader = observer(function SortedHeader<Column extends SortColumn>(
  props: SortedHeaderProps<Column>,
) {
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
  /** Behind the code. */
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

/** A net value, and beneath it how much it has changed. */
export function ValueCell({ value, change }: { value: number | undefined; change: number | undefined }) {
  return (
    <>
      <Value value={value} />
      <ChangeLabel size={15} value={change} style={styles.change} />
    </>
  );
}

/** The same of an estimate, which may be missing. */
export function EstimateCell({ nav, change }: { nav?: number; change?: number }) {
  return nav ? <ValueCell value={nav} change={change} /> : <Value value={nav} />;
}

function Value({ value }: { value: number | undefined }) {
  return (
    <Label size={15} font="DIN-Medium">
      {formatDecimal(value, { decimals: 4 })}
    </Label>
  );
}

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

export function columnsOfPeriods(shown: Period[]): TableColumn<Partial<Record<Period, number>>>[] {
  return shown.map((period) => ({
    key: period,
    width: FIGURE_WIDTH,
    header: <SortHeader title={periods[period]} />,
    cell: (fund) => <ChangeLabel size={15} value={fund[period]} />,
  }));
}

const styles = StyleSheet.create({
  name: { paddingLeft: 15, paddingRight: 8, gap: 4 },
  code: { flexDirection: "row", alignItems: "center" },
  change: { marginTop: 4 },
});
