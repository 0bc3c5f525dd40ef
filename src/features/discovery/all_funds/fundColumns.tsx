import type { FundListItemVO } from "@/api/market/funds";
import { ChangeLabel } from "@/ui_kit/format/ChangeLabel";
import { formatDecimal } from "@/ui_kit/format/numbers";
import type { TableColumn } from "@/ui_kit/lists/DataTable";
import { SortHeader } from "@/ui_kit/lists/SortHeader";
import { Label } from "@/ui_kit/views/Label";
import {
  columnsOfPeriods,
  EstimateCell,
  FIGURE_WIDTH,
  NAME_WIDTH,
  NameCell,
  NameHeader,
  SortedHeader,
  ValueCell,
} from "../fundTable";
import type { FundList } from "./FundList";

type FundColumn = TableColumn<FundListItemVO>;

export function fundColumns(list: FundList, isMoney: boolean, hasEstimates: boolean): FundColumn[] {
  return [
    nameColumn,
    ...(hasEstimates ? [estimateColumn(list)] : []),
    ...(isMoney ? yieldColumns : [valueColumn(list), monthColumn(list)]),
    ...periodColumns,
  ];
}

const nameColumn: FundColumn = {
  key: "name",
  width: NAME_WIDTH,
  header: <NameHeader />,
  cell: ({ name, code }) => <NameCell name={name} code={code} />,
};

function estimateColumn(list: FundList): FundColumn {
  return {
    key: "estimate",
    width: FIGURE_WIDTH,
    header: <SortedHeader funds={list} column="estimate" title="估值" day={() => list.estimates.day} />,
    cell: (fund) => <EstimateCell {...list.estimates.of(fund)} />,
  };
}

function valueColumn(list: FundList): FundColumn {
  return {
    key: "value",
    width: FIGURE_WIDTH,
    header: <SortedHeader funds={list} column="value" title="净值" day={() => list.navDate} />,
    cell: ({ value, change }) => <ValueCell value={value} change={change} />,
  };
}

function monthColumn(list: FundList): FundColumn {
  return {
    key: "month",
    width: FIGURE_WIDTH,
    header: <SortedHeader funds={list} column="month" title="月涨幅" day={() => list.navDate} />,
    cell: ({ monthChange }) => <ChangeLabel size={15} value={monthChange} />,
  };
}

const yieldColumns: FundColumn[] = [
  {
    key: "sevenDays",
    width: FIGURE_WIDTH,
    header: <SortHeader title="七日年化" />,
    cell: ({ sevenDayAnnualYield }) => (
      <ChangeLabel size={15} value={sevenDayAnnualYield} pattern="0.000" decimals={4} />
    ),
  },
  {
    key: "dailyYield",
    width: FIGURE_WIDTH,
    header: <SortHeader title="万份收益" />,
    cell: ({ dailyYieldBp }) => (
      <Label size={15} font="DIN-Medium">
        {formatDecimal(dailyYieldBp, { decimals: 4 })}
      </Label>
    ),
  },
];

const periodColumns = columnsOfPeriods([
  "weekChange",
  "threeMonthChange",
  "sixMonthChange",
  "yearChange",
  "threeYearChange",
  "fiveYearChange",
  "ytdChange",
  "fromStartChange",
]);
