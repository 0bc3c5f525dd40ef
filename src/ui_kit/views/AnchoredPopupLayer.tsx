import { type ReactNode, type RefObject, useRef, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { DialogBuilder } from "../dialog/DialogBuilder";
import { type Screen, useScreen } from "../layout/screen";
import { type Box, type PopupSide, popupPlace } from "./popupPlace";

interface AnchoredPopupLayerProps {
  anchor: RefObject<View | null>;
  side: PopupSide;
  gap?: number;
  onClose: () => void;
  children: ReactNode;
}

/** Covers the whole screen and shows a small view beside its anchor. A tap elsewhere closes it. */
export function AnchoredPopupLayer({ anchor, side, gap, onClose, children }: AnchoredPopupLayerProps) {
  const { width, height } = useScreen();
  const layer = useRef<View>(null);
  const [place, setPlace] = useState({ left: -100, top: -100 });
  const findPlace = async (popup: Screen) => {
    const [above, beneath] = await Promise.all([boxOf(layer), boxOf(anchor)]);
    const box = { ...beneath, x: beneath.x - above.x, y: beneath.y - above.y };
    setPlace(popupPlace(side, box, popup, width, gap));
  };
  return (
    <Pressable ref={layer} accessible={false} tabIndex={-1} onPress={onClose} style={{ width, height }}>
      <View style={[styles.popup, place]} onLayout={({ nativeEvent }) => findPlace(nativeEvent.layout)}>
        {children}
      </View>
    </Pressable>
  );
}

function boxOf(view: RefObject<View | null>): Promise<Box> {
  return new Promise((resolve) => {
    view.current?.measureInWindow((x, y, width, height) => resolve({ x, y, width, height }));
  });
}

/** Shows a small view beside `anchor` until a tap elsewhere. `content` gets a function that closes it. */
export function showAnchoredPopup(
  anchor: RefObject<View | null>,
  content: (close: () => void) => ReactNode,
  { side = "top", gap }: { side?: PopupSide; gap?: number } = {},
): void {
  const dialog = new DialogBuilder();
  const close = () => dialog.dismiss();
  dialog.transitionDuration = 200;
  dialog.barrierColor = "transparent";
  dialog.backgroundColor = "transparent";
  dialog.add(
    <AnchoredPopupLayer anchor={anchor} side={side} gap={gap} onClose={close}>
      {content(close)}
    </AnchoredPopupLayer>,
  );
  dialog.show();
}

const styles = StyleSheet.create({ popup: { position: "absolute" } });
