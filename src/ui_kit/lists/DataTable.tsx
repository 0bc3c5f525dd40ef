import { LegendList, type LegendListRef } from "@legendapp/list/react-native";
import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useRef } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Touchable } from "../views/Touchable";
import { Refreshable } from "./Refreshable";
import { FixedCell, TableFrame } from "./tableFrame";

export interface TableColumn<Row> {
  key: string;
  width: number;
  header: ReactNode;
  cell: (row: Row) => ReactNode;
}

export interface DataTableProps<Row> {
  rows: readonly Row[];
  rowKey: (row: Row) => string;
  /** The first one stays in view while the others scroll sideways, together with their headers. */
  columns: TableColumn<Row>[];
  rowHeight: number;
  headerHeight: number;
  /** Another value, such as another order, brings the first row back into view. */
  order?: string;
  onPressRow?: (row: Row) => void;
  onLongPressRow?: (row: Row, event: GestureResponderEvent) => void;
  onRefresh?: () => Promise<unknown>;
}

/** A table of any length. Only the rows in view exist, so their cells keep no state. */
export function DataTable<Row>(props: DataTableProps<Row>) {
  const { rows, rowKey, columns, rowHeight, headerHeight, order, ...actions } = props;
  const list = useRef<LegendListRef>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the order alone moves the list
  useEffect(() => {
    list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [order]);
  const width = columns.reduce((sum, column) => sum + column.width, 0);
  const header = (
    <View style={[styles.row, { height: headerHeight }]}>
      {columns.map(({ key, width, header }, index) => (
        <Cell key={key} width={width} isFixed={index === 0}>
          {header}
        </Cell>
      ))}
    </View>
  );
  return (
    <Refreshable onRefresh={actions.onRefresh}>
      {(control) => (
        <TableFrame width={width} header={header} headerHeight={headerHeight} isRefreshing={control?.props.refreshing}>
          {(additions) => (
            <LegendList
              ref={list}
              data={rows}
              extraData={columns}
              keyExtractor={rowKey}
              getFixedItemSize={() => rowHeight}
              estimatedItemSize={rowHeight}
              recycleItems
              renderItem={({ item }) => <TableRow row={item} columns={columns} height={rowHeight} {...actions} />}
              refreshControl={control}
              style={styles.list}
              {...additions}
            />
          )}
        </TableFrame>
      )}
    </Refreshable>
  );
}

interface TableRowProps<Row> extends Pick<DataTableProps<Row>, "columns" | "onPressRow" | "onLongPressRow"> {
  row: Row;
  height: number;
}

const TableRow = observer(function TableRow<Row>(props: TableRowProps<Row>) {
  const { row, columns, height, onPressRow, onLongPressRow } = props;
  return (
    <Touchable
      accessibilityRole="link"
      onPress={onPressRow && (() => onPressRow(row))}
      onLongPress={onLongPressRow && ((event) => onLongPressRow(row, event))}
      style={[styles.row, { height }]}
    >
      {columns.map(({ key, width, cell }, index) => (
        <Cell key={key} width={width} isFixed={index === 0}>
          {cell(row)}
        </Cell>
      ))}
    </Touchable>
  );
});

function Cell({ width, isFixed, children }: { width: number; isFixed: boolean; children: ReactNode }) {
  if (isFixed) return <FixedCell style={{ ...fixedCell, width }}>{children}</FixedCell>;
  return <View style={[styles.cell, { width }]}>{children}</View>;
}

const fixedCell = { justifyContent: "center", alignSelf: "stretch", backgroundColor: AppColors.white } as const;

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: {
    flexDirection: "row",
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
    backgroundColor: AppColors.white,
  },
  cell: { alignItems: "center", justifyContent: "center" },
});
