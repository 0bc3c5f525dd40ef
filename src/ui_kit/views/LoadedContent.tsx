import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import type { Loader } from "../state/Loader";
import { AppColors } from "../theme/AppColors";
import { EmptyText } from "./EmptyViews";
import { LoadFailureView } from "./LoadFailureView";

interface LoadedContentProps<T> {
  loader: Loader<T>;
  /** Shown while the data is loading. By default, a spinner. */
  waiting?: ReactNode;
  /** The message if the data can't be loaded. */
  failure?: string;
  onRetry?: () => unknown;
  empty?: ReactNode;
  children: (value: T) => ReactNode;
}

/** Shows the data of a `Loader`, or a spinner, a failure, or a text if there is no data. */
export const LoadedContent = observer(function LoadedContent<T>(props: LoadedContentProps<T>) {
  const { loader, waiting = <Waiting />, failure, empty = <EmptyText /> } = props;
  const { value, status, error, isEmpty } = loader;
  // The failure stays visible while the loader retries.
  if (status === "failed" || (value === undefined && error)) {
    return <LoadFailureView message={failure} onRetry={props.onRetry ?? (() => loader.load())} />;
  }
  if (value === undefined) return waiting;
  return isEmpty ? empty : props.children(value);
});

function Waiting() {
  return <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" style={styles.waiting} />;
}

const styles = StyleSheet.create({ waiting: { flexGrow: 1, minHeight: 120 } });
