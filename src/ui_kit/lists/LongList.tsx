import type { LegendList, LegendListProps } from "@legendapp/list/react-native";
import { type ComponentType, lazy, Suspense } from "react";

const List = lazy(async () => ({
  default: (await import("@legendapp/list/react-native")).LegendList as ComponentType<LegendListProps<unknown>>,
}));

/**
 * Identifies rows by their index, because the back-end's ids may be missing or occur twice, and the list needs unique
 * keys.
 */
const keyOfPlace = (_: unknown, index: number) => String(index);

/**
 * A list for any number of rows. Rows can't have a state of their own, because their views are reused for other rows.
 * The library is loaded with the first list, so that the app starts faster.
 */
export const LongList = ((props: LegendListProps<unknown>) => (
  <Suspense fallback={null}>
    <List keyExtractor={keyOfPlace} recycleItems {...props} />
  </Suspense>
)) as unknown as typeof LegendList;
