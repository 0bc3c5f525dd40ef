import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { FundListItemVO } from "@/api/market/funds";
import { transferData } from "@/core/store/preferences";
import { ChangeLabel } from "@/ui_kit/format/ChangeLabel";
import { formatDecimal } from "@/ui_kit/format/numbers";
import type { TableColumn } from "@/ui_kit/lists/DataTable";
import { SortHeader } from "@/ui_kit/lists/SortHeader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { orderOf } from "../fundSorting";
import type { FundList, SortedColumn } from "./FundList";

type FundColumn = TableColumn<FundListItemVO>;

/** The columns for the selected tab. */
export function fundColumns(list: FundList, showsEstimates: boolean): FundColumn[] {
  const { isMoney, hasEstimates } = list.tab;
  return [
    nameColumn,
    ...(hasEstimates && showsEstimates ? [estimateColumn(list)] : []),
    ...(isMoney ? yieldColumns : [valueColumn(list), monthColumn(list)]),
    ...periodColumns,
  ];
}

const WIDTH = 80;

const nameColumn: FundColumn = {
  key: "name",
  width: 188,
  header: (
    <View style={{ paddingLeft: 15 }}>
      <Label size={12} color={AppColors.textBody}>
        基金名称
      </Label>
    </View>
  ),
  cell: ({ name, code }) => (
    <View style={styles.name}>
      <Label size={15} lineHeight={1.2} numberOfLines={2}>
        {name ?? "--"}
      </Label>
      <Label size={12} font="DIN-Regular" color={AppColors.textSecondary}>
        {code}
      </Label>
    </View>
  ),
};

function estimateColumn(list: FundList): FundColumn {
  const day = transferData.read("qlo_baseConfig_watch_estimatedData", "--");
  return {
    key: "estimate",
    width: WIDTH,
    header: <SortedHeader list={list} column="estimate" title="估值" day={day} />,
    cell: (fund) => {
      const { nav, change } = list.estimates.of(fund);
      return <ValueCell value={nav} change={nav ? change : undefined} hidesChange={!nav} />;
    },
  };
}

function valueColumn(list: FundList): FundColumn {
  return {
    key: "value",
    width: WIDTH,
    header: <SortedHeader list={list} column="value" title="净值" day={list.navDate} />,
    cell: ({ value, change }) => <ValueCell value={value} change={change} />,
  };
}

function monthColumn(list: FundList): FundColumn {
  return {
    key: "month",
    width: WIDTH,
    header: <SortedHeader list={list} column="month" title="月涨幅" day={list.navDate} />,
    cell: ({ monthChange }) => <ChangeLabel size={15} value={monthChange} />,
  };
}

const yieldColumns: FundColumn[] = [
  {
    key: "sevenDays",
    width: WIDTH,
    header: <SortHeader title="七日年化" />,
    cell: ({ sevenDayAnnualYield }) => (
      <ChangeLabel size={15} value={sevenDayAnnualYield} pattern="0.000" decimals={4} />
    ),
  },
  {
    key: "dailyYield",
    width: WIDTH,
    header: <SortHeader title="万份收益" />,
    cell: ({ dailyYieldBp }) => (
      <Label size={15} font="DIN-Medium">
        {formatDecimal(dailyYieldBp, { decimals: 4 })}
      </Label>
    ),
  },
];

const periods = [
  ["近一周", "weekChange"],
  ["近三月", "threeMonthChange"],
  ["近半年", "sixMonthChange"],
  ["近一年", "yearChange"],
  ["近三年", "threeYearChange"],
  ["近五年", "fiveYearChange"],
  ["今年来", "ytdChange"],
  ["成立以来", "fromStartChange"],
] as const;

const periodColumns = periods.map(
  ([title, figure]): FundColumn => ({
    key: figure,
    width: WIDTH,
    header: <SortHeader title={title} />,
    cell: (fund) => <ChangeLabel size={15} value={fund[figure]} />,
  }),
);

interface SortedHeaderProps {
  list: FundList;
  column: SortedColumn;
  title: string;
  day: string | undefined;
}

const SortedHeader = observer(function SortedHeader({ list, column, title, day }: SortedHeaderProps) {
  return (
    <SortHeader
      title={title}
      note={day || "--"}
      order={orderOf(column, list.sort)}
      onPress={() => list.toggleSort(column)}
    />
  );
});

interface ValueCellProps {
  value: number | undefined;
  change: number | undefined;
  hidesChange?: boolean;
}

function ValueCell({ value, change, hidesChange = false }: ValueCellProps) {
  return (
    <>
      <Label size={15} font="DIN-Medium">
        {formatDecimal(value, { decimals: 4 })}
      </Label>
      {!hidesChange && <ChangeLabel size={15} value={change} style={styles.change} />}
    </>
  );
}

const styles = StyleSheet.create({
  name: { paddingLeft: 15, paddingRight: 8, gap: 4 },
  change: { marginTop: 4 },
});
