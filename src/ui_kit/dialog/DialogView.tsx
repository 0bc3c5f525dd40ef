import { Fragment, useEffect, useRef } from "react";
import { Animated, Easing, Platform, Pressable, StyleSheet, View } from "react-native";
import { useScreen } from "../layout/screen";
import { TapShield } from "../navigation/TapShield";
import { unread, useReadInside } from "../views/readerPlace";
import { dialogLayer, type ShownDialog } from "./DialogLayer";
import { placements } from "./Gravity";

interface DialogViewProps {
  dialog: ShownDialog;
  /** Whether another page covers the dialog. */
  isCovered: boolean;
  /** Whether another alert hides this one. */
  isBehind: boolean;
  /** Whether this alert hides another one. */
  isInFront: boolean;
  /** Whether screen readers are kept inside this dialog. */
  isRead: boolean;
  /** Whether screen readers skip this dialog, because they are kept inside another one above it. */
  isUnread: boolean;
}

/** Renders a dialog, and the layer between the dialog and the page. */
export function DialogView({ dialog, isCovered, isBehind, isInFront, isRead, isUnread }: DialogViewProps) {
  const { key, builder, isClosing } = dialog;
  const screen = useScreen();
  const shown = useRef(new Animated.Value(0)).current;
  const box = useReadInside(isRead);
  useEffect(() => {
    const movement = Animated.timing(shown, {
      toValue: isClosing ? 0 : 1,
      duration: builder.transitionDuration,
      easing: Easing.linear,
      useNativeDriver: Platform.OS !== "web",
    });
    movement.start(({ finished }) => {
      if (!finished) return;
      if (isClosing) dialogLayer.removed(key);
      else dialogLayer.arrived(key);
    });
    return () => movement.stop();
  }, [shown, builder, isClosing, key]);

  const isInView = !isClosing && !isCovered && !isBehind;
  const { vertical, horizontal, from } = placements[builder.gravity];
  const slide = (distance: number) =>
    shown.interpolate({ inputRange: [0, 1], outputRange: [builder.slideIn ? distance : 0, 0] });
  const { left = 0, top = 0, right = 0, bottom = 0 } = builder.margin;
  return (
    <View
      accessibilityViewIsModal={isRead}
      // The iPhone's screen reader has a gesture that corresponds to the back key.
      onAccessibilityEscape={() => dialogLayer.takesBack()}
      {...unread(isUnread || isClosing)}
      pointerEvents="box-none"
      style={[StyleSheet.absoluteFill, isCovered && styles.covered]}
    >
      <Animated.View
        pointerEvents={isClosing ? "none" : "auto"}
        style={[StyleSheet.absoluteFill, !isInFront && { backgroundColor: builder.barrierColor }, { opacity: shown }]}
      >
        <Pressable
          style={StyleSheet.absoluteFill}
          accessible={false}
          tabIndex={-1}
          onPress={builder.barrierDismissible ? () => dialogLayer.remove(builder) : undefined}
        />
      </Animated.View>
      <Animated.View
        pointerEvents={isClosing ? "none" : "box-none"}
        style={[
          styles.space,
          { left, top, right, bottom, justifyContent: vertical, alignItems: horizontal },
          // A dialog that neither slides nor fades in appears at once, and fades out.
          (builder.fadeIn || (isClosing && !builder.slideIn)) && { opacity: shown },
          // Two alerts are never visible together, because otherwise their texts would fade into each other.
          (isBehind || (isInFront && isClosing)) && styles.covered,
          { transform: [{ translateX: slide(from.x * screen.width) }, { translateY: slide(from.y * screen.height) }] },
        ]}
      >
        <View
          ref={box}
          role="dialog"
          aria-modal
          style={[
            styles.box,
            { width: builder.width === "fill" ? "100%" : builder.width, height: builder.height },
            builder.decoration ?? { backgroundColor: builder.backgroundColor },
            builder.radius > 0 && { borderRadius: builder.radius },
          ]}
        >
          {builder.children.map((child, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a dialog keep their places
            <Fragment key={index}>{child}</Fragment>
          ))}
        </View>
      </Animated.View>
      {/* Catches the second of two quick taps. After the loading overlay, the user can tap again at once. */}
      {(isInView || builder.belongsToPage) && <TapShield key={String(isInView)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  covered: { display: "none" },
  space: { position: "absolute" },
  box: { overflow: "hidden", alignItems: "center", maxWidth: "100%", flexShrink: 1 },
});
