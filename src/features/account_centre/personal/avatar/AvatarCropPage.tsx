import { observer } from "mobx-react-lite";
import { type ReactNode, useMemo, useState } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useScreen } from "@/ui_kit/layout/screen";
import { sized } from "@/ui_kit/layout/sized";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { APP_BAR_HEIGHT, AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { CropFrame } from "./CropFrame";

const MARGIN = 16;
const HINT_HEIGHT = 50;

export const AvatarCropPage = observer(function AvatarCropPage({ args, page }: PageProps<"AvatarCropPage">) {
  useLightStatusBar(page);
  const { photo } = args;
  const { width, height } = useScreen();
  const { top, bottom } = useSafeAreaInsets();
  const room = Math.min(width, height - top - APP_BAR_HEIGHT - HINT_HEIGHT - bottom);
  const frame = useMemo(() => new CropFrame(photo, room - 2 * MARGIN), [photo, room]);
  return (
    <View style={styles.page}>
      <AppBar
        title="头像剪裁"
        backgroundColor={AppColors.brandRed}
        titleColor={AppColors.white}
        backIconColor={AppColors.white}
        actions={
          <Touchable onPress={() => page.close(frame.area)} style={styles.done}>
            <Label size={15} color={AppColors.white}>
              完成
            </Label>
          </Touchable>
        }
      />
      <FingerArea onMove={(fingers) => frame.follow(fingers)}>
        <RemoteImage
          address={photo.uri}
          isPrivate
          style={{
            width: photo.width * frame.scale,
            height: photo.height * frame.scale,
            transform: [{ translateX: frame.centre.x }, { translateY: frame.centre.y }],
          }}
        />
        <View style={[styles.frame, { width: frame.side, height: frame.side }]} />
      </FingerArea>
      <Label size={13} align="center" color={AppColors.white} style={[styles.hint, { paddingBottom: bottom + 16 }]}>
        拖动或双指缩放，调整头像位置
      </Label>
    </View>
  );
});

interface FingerAreaProps {
  children: ReactNode;
  /** Called with the positions of all fingers, relative to the centre of the area. */
  onMove: (fingers: { x: number; y: number }[]) => void;
}

function FingerArea({ children, onMove }: FingerAreaProps) {
  const [centre, setCentre] = useState({ x: 0, y: 0 });
  const tell = ({ nativeEvent }: GestureResponderEvent) =>
    onMove(
      nativeEvent.touches.map(({ locationX, locationY }) => ({ x: locationX - centre.x, y: locationY - centre.y })),
    );
  return (
    <View style={styles.area} onLayout={sized(({ width, height }) => setCentre({ x: width / 2, y: height / 2 }))}>
      {children}
      <View
        style={styles.fingers}
        onStartShouldSetResponder={() => true}
        onResponderTerminationRequest={() => false}
        onResponderStart={tell}
        onResponderMove={tell}
        onResponderEnd={tell}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: "#000000" },
  done: { minWidth: 44, height: 44, alignItems: "flex-end", justifyContent: "center" },
  area: { flex: 1, overflow: "hidden", alignItems: "center", justifyContent: "center" },
  /** The shadow darkens the photo outside the frame. */
  frame: {
    position: "absolute",
    borderWidth: 1,
    borderColor: AppColors.white,
    boxShadow: "0 0 0 1000px rgba(0, 0, 0, 0.6)",
  },
  fingers: { ...StyleSheet.absoluteFill, ...({ touchAction: "none" } as object) },
  hint: { paddingTop: 16 },
});
