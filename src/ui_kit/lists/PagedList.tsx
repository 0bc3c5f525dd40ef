import { observer } from "mobx-react-lite";
import type { ComponentProps, ReactElement } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { ScreenFoot } from "../layout/ScreenFoot";
import type { ListEnding, PagedLoader } from "../state/PagedLoader";
import { AppColors } from "../theme/AppColors";
import { EmptyImageView } from "../views/EmptyViews";
import { Label } from "../views/Label";
import { LoadFailureView } from "../views/LoadFailureView";
import { Touchable } from "../views/Touchable";
import { LongList } from "./LongList";
import { Refreshable } from "./Refreshable";
import { ScrollEdge } from "./ScrollEdge";

/** In points. The least space below the last row. */
const END = 20;

interface PagedListProps<T> {
  loader: PagedLoader<T>;
  renderRow: (row: T) => ReactElement;
  /** The approximate height of a row. */
  rowHeight: number;
  emptyText?: string;
  /** Shown if the list is empty. By default, a picture with `emptyText`. */
  emptyView?: ReactElement;
  /** Whether the user can refresh the list by pulling it down. */
  refreshable?: boolean;
  /** Shown above the rows, and scrolls with them. */
  header?: ReactElement;
  contentContainerStyle?: ComponentProps<typeof LongList>["contentContainerStyle"];
}

/** Shows the rows of a `PagedLoader`, and loads more when the user comes near the end. */
export const PagedList = observer(function PagedList<T>(props: PagedListProps<T>) {
  const { loader, renderRow, rowHeight, emptyText, emptyView, refreshable = true, header } = props;
  const { rows, keys, ending } = loader;
  const footer = (
    <Ending
      ending={ending}
      isAlone={rows.length === 0}
      emptyView={emptyView ?? <EmptyImageView text={emptyText} />}
      onRetry={() => loader.loadMore()}
    />
  );
  return (
    <ScrollEdge>
      {(onScroll, isScrolled) => (
        <Refreshable onRefresh={refreshable ? () => loader.refresh() : undefined}>
          {(control) => (
            <LongList
              data={rows}
              keyExtractor={(_, index) => keys[index] ?? ""}
              // The visible rows keep their place when new rows come above them, except at the top of the list.
              maintainVisibleContentPosition={{ data: isScrolled }}
              renderItem={({ item }) => renderRow(item)}
              estimatedItemSize={rowHeight}
              onEndReached={() => {
                if (loader.ending === "loading") loader.loadMore();
              }}
              onScroll={onScroll}
              refreshControl={control}
              ListHeaderComponent={header}
              ListFooterComponent={footer}
              contentContainerStyle={props.contentContainerStyle}
              showsVerticalScrollIndicator={false}
              style={styles.list}
            />
          )}
        </Refreshable>
      )}
    </ScrollEdge>
  );
});

interface EndingProps {
  ending: ListEnding;
  /** Whether the list has no rows. */
  isAlone: boolean;
  emptyView: ReactElement;
  onRetry: () => void;
}

function Ending({ ending, isAlone, emptyView, onRetry }: EndingProps) {
  switch (ending) {
    case "empty":
      return emptyView;
    case "loading":
      return (
        <View style={isAlone ? styles.alone : styles.ending}>
          <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" />
        </View>
      );
    case "failed":
      return isAlone ? (
        <View style={styles.alone}>
          <LoadFailureView onRetry={onRetry} />
        </View>
      ) : (
        <Touchable onPress={onRetry} style={styles.ending}>
          <Label size={12} color={AppColors.textSecondary}>
            加载失败，点击重试
          </Label>
        </Touchable>
      );
    case "end":
      return <ScreenFoot least={END} />;
  }
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  alone: { width: "100%", height: 300, justifyContent: "center" },
  ending: { width: "100%", height: 55, alignItems: "center", justifyContent: "center" },
});
