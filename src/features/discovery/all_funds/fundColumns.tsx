/*
 * Puts together the columns of the table of all funds to suit the kind of funds shown.
 * Money-market funds get two yield columns in place of the net value and the sortable month
 * column. Headers that sort receive the list itself, whose order they show and change.
 */
import type { FundListItemVO } from "@/api/market/funds";
import { ChangeLabel } from "@/ui_kit/format/ChangeLabel";
import { formatDecimal } from "@/ui_kit/format/numbers";
import type { TableColumn } from "@/ui_kit/lists/DataTable";
import { Label } from "@/ui_kit/views/Label";
import {
  changeColumn,
  estimateColumn,
  figureColumn,
  NAME_WIDTH,
  NameCell,
  NameHeader,
  periodColumns,
  SortedHeader,
  valueColumn,
} from "../fundTable";
import type { FundList } from "./FundList";

type FundColumn = TableColumn<FundListItemVO>;

/**
 * The period columns leave out `monthChange`, because `monthColumn` already shows it under a
 * header that sorts.
 */
export function fundColumns(list: FundList, isMoney: boolean, hasEstimates: boolean): FundColumn[] {
  return [
    nameColumn,
    ...(hasEstimates ? [estimateColumn(list)] : []),
    ...(isMoney ? yieldColumns : [valueColumn(list, () => list.navDate), monthColumn(list)]),
    ...periodColumns({ omitted: "monthChange" }),
  ];
}

const nameColumn: FundColumn = {
  key: "name",
  width: NAME_WIDTH,
  header: <NameHeader />,
  cell: ({ name, code }) => <NameCell name={name} code={code} />,
  spoken: ({ name, code }) => [name, code].join(" "),
};

/**
 * The title is needed twice: by the header, and by the column for its key and spoken text.
 */
function monthColumn(list: FundList): FundColumn {
  const title = "月涨幅";
  const header = <SortedHeader funds={list} column="month" title={title} day={() => list.navDate} />;
  return changeColumn(title, ({ monthChange }) => monthChange, header);
}

/**
 * Shared by the cell and its spoken text, so that both give the same number of decimals.
 */
const sevenDays = { pattern: "0.000", decimals: 4 } as const;
const dailyYield = { decimals: 4 };

const yieldColumns: FundColumn[] = [
  figureColumn({
    title: "七日年化",
    cell: ({ sevenDayAnnualYield }) => <ChangeLabel size={15} value={sevenDayAnnualYield} {...sevenDays} />,
    figures: ({ sevenDayAnnualYield }) => [formatDecimal(sevenDayAnnualYield, { signedPercent: true, ...sevenDays })],
  }),
  figureColumn({
    title: "万份收益",
    cell: ({ dailyYieldBp }) => (
      <Label size={15} font="DIN-Medium">
        {formatDecimal(dailyYieldBp, dailyYield)}
      </Label>
    ),
    figures: ({ dailyYieldBp }) => [formatDecimal(dailyYieldBp, dailyYield)],
  }),
];
