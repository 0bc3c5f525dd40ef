/*
 * Puts together the columns of the watch list's table. The name column is a constant, while the
 * estimate and value columns are built from the page's state. `watchColumns` reads
 * `showsEstimates` when it is called, so it has to be called again for the estimates to come or
 * go, whereas the day of the values is passed as a function and read later.
 */
import { StyleSheet, View } from "react-native";
import type { TableColumn } from "@/ui_kit/lists/DataTable";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { estimateColumn, NAME_WIDTH, NameCell, NameHeader, periodColumns, valueColumn } from "../fundTable";
import type { WatchedFund, WatchListPageState } from "./WatchListPageState";

type WatchColumn = TableColumn<WatchedFund>;

export function watchColumns(state: WatchListPageState): WatchColumn[] {
  return [
    nameColumn,
    ...(state.showsEstimates ? [estimateColumn(state, "static/images/ic_estemation.png")] : []),
    valueColumn(state, () => state.valueDay),
    ...periodColumns(),
  ];
}

/**
 * Counted in UTF-16 units, as `slice` does. Only the visible cell is cut to this length.
 */
const LONGEST_NAME = 20;

const nameColumn: WatchColumn = {
  key: "name",
  width: NAME_WIDTH,
  header: <NameHeader />,
  cell: ({ name, code, labels = [] }) => (
    <NameCell name={name?.slice(0, LONGEST_NAME)} code={code}>
      <View style={styles.labels}>
        {labels.slice(0, 3).map((label, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the back-end may repeat a label
          <Label key={index} size={10} color={AppColors.brandRed} style={styles.label}>
            {label}
          </Label>
        ))}
      </View>
    </NameCell>
  ),
  // Has the full name and all labels, also those that the cell cuts off or leaves out. `join`
  // turns a missing name or code into an empty text.
  spoken: ({ name, code, labels = [] }) => [name, code, ...labels].join(" "),
};

const styles = StyleSheet.create({
  /** Shows one line. Labels that don't fit wrap and are hidden, so that none is cut in half. */
  labels: {
    flex: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    height: 14,
    marginLeft: 5,
    columnGap: 4,
    overflow: "hidden",
  },
  label: {
    height: 14,
    lineHeight: 14,
    paddingHorizontal: 3,
    borderRadius: 2,
    overflow: "hidden",
    backgroundColor: "rgba(239, 60, 52, 0.102)",
  },
});
