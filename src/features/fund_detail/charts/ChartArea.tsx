import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";

interface ChartAreaProps {
  isAnswered: boolean;
  hasFailed: boolean;
  isEmpty: boolean;
  onRetry: () => void;
  /** The chart. */
  children: ReactNode;
}

/** Shows a chart, or a message if it is still loading, has failed or is empty. */
export function ChartArea({ isAnswered, hasFailed, isEmpty, onRetry, children }: ChartAreaProps) {
  if (hasFailed) return <LoadFailureView message="获取数据失败，请点击重试" onRetry={onRetry} />;
  if (isAnswered && !isEmpty) return children;
  return (
    <View style={styles.message}>
      <Label>{isAnswered ? "暂无数据" : "加载中..."}</Label>
    </View>
  );
}

const styles = StyleSheet.create({ message: { flex: 1, alignItems: "center", justifyContent: "center" } });
