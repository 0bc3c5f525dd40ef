import type { LegendList, LegendListProps } from "@legendapp/list/react-native";
import { type ComponentType, lazy, Suspense } from "react";

const List = lazy(async () => ({
  default: (await import("@legendapp/list/react-native")).LegendList as ComponentType<LegendListProps<unknown>>,
}));

/** The list for any number of rows. Its library loads with the first one, not with the app. */
export const LongList = ((props: LegendListProps<unknown>) => (
  <Suspense fallback={null}>
    <List {...props} />
  </Suspense>
)) as unknown as typeof LegendList;
