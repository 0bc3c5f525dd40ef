import type { LegendList, LegendListProps } from "@legendapp/list/react-native";
import { type ComponentType, lazy, Suspense } from "react";

const List = lazy(async () => ({
  default: (await import("@legendapp/list/react-native")).LegendList as ComponentType<LegendListProps<unknown>>,
}));

/** What the back-end calls a row may be missing or there twice, and a row without a key of its own isn't shown. */
const keyOfPlace = (_: unknown, index: number) => String(index);

/**
 * The list for any number of rows, which keep no state of their own: their views are used again for others. Its library
 * loads with the first one, not with the app.
 */
export const LongList = ((props: LegendListProps<unknown>) => (
  <Suspense fallback={null}>
    <List keyExtractor={keyOfPlace} recycleItems {...props} />
  </Suspense>
)) as unknown as typeof LegendList;
