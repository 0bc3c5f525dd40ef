import { observer } from "mobx-react-lite";
import { createContext, type ReactNode, useCallback, useContext, useEffect, useRef } from "react";
import { type LayoutChangeEvent, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { ScrollEdge, type ScrollEdgeProps } from "../lists/ScrollEdge";
import { findFocusedInput } from "./FieldInput";
import type { FormCheck } from "./FormCheck";

export interface InputScrollViewProps extends Pick<ScrollEdgeProps, "colorAbove"> {
  children: ReactNode;
  /** The check that decides which `CheckedRow` among the children is marked. */
  check?: FormCheck;
  contentContainerStyle?: StyleProp<ViewStyle>;
}

const FormContext = createContext<{ check?: FormCheck; reveal: (row: View) => void }>({ reveal: () => {} });

/** Scrolls a form. A tap beside the inputs closes the keyboard. The input with the focus stays above the keyboard. */
export function InputScrollView({ children, check, colorAbove, contentContainerStyle }: InputScrollViewProps) {
  const scroller = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const visible = useRef({ top: 0, height: 0 });

  const scrollTo = (y: number) => scroller.current?.scrollTo({ y: Math.max(0, y), animated: true });
  // biome-ignore lint/correctness/useExhaustiveDependencies: the function only reads refs
  const reveal = useCallback((row: View) => {
    if (!content.current) return;
    row.measureLayout(content.current, (_x, y, _width, rowHeight) => {
      const { top, height } = visible.current;
      if (y < top || y + rowHeight > top + height) scrollTo(y - height / 3);
    });
  }, []);
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    const hasShrunk = height < visible.current.height;
    visible.current.height = height;
    const input = findFocusedInput();
    if (hasShrunk && input) reveal(input);
  };

  return (
    <ScrollEdge colorAbove={colorAbove}>
      {(onScroll) => (
        <ScrollView
          ref={scroller}
          onLayout={onLayout}
          onScroll={(event) => {
            visible.current.top = event.nativeEvent.contentOffset.y;
            onScroll(event);
          }}
          scrollEventThrottle={50}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        >
          {/* The positions of the rows are measured from the top of this view, including its padding. */}
          <View ref={content} style={[styles.content, contentContainerStyle]}>
            <FormContext value={{ check, reveal }}>{children}</FormContext>
          </View>
        </ScrollView>
      )}
    </ScrollEdge>
  );
}

interface CheckedRowProps {
  /** The row's name in the rules of the `FormCheck`. The row is marked if its rule is broken. */
  name: string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A row of a form, which is marked and scrolled into view if it keeps the form from being sent. */
export const CheckedRow = observer(function CheckedRow({ name, children, style }: CheckedRowProps) {
  const { check, reveal } = useContext(FormContext);
  const row = useRef<View>(null);
  const toMend = check?.toMend?.[1] === name ? check.toMend : undefined;
  useEffect(() => {
    if (toMend && row.current) reveal(row.current);
  }, [toMend, reveal]);
  return (
    <View ref={row} style={[style, toMend && styles.toMend]}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  toMend: { backgroundColor: "rgba(239, 60, 52, 0.06)", borderRadius: 4 },
});
