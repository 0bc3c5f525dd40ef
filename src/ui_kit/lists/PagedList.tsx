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

/** At least so much stays free beneath the last row. */
const END = 20;

interface PagedListProps<T> {
  loader: PagedLoader<T>;
  renderRow: (row: T) => ReactElement;
  /** About how high a row is. */
  rowHeight: number;
  emptyText?: string;
  /** In place of the picture with the text. */
  emptyView?: ReactElement;
  /** False where the list can't be pulled down. */
  refreshable?: boolean;
  /** Scrolls with the rows. */
  header?: ReactElement;
  contentContainerStyle?: ComponentProps<typeof LongList>["contentContainerStyle"];
}

/** The rows of a `PagedLoader`, which loads the next ones as their end comes near. */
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
              // The rows in view stay there when others come before them. At the top, the new ones are seen.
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
  /** There are no rows above it. */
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
          <LoadFailureView message="数据加载失败，请稍后重试" onRetry={onRetry} />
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
