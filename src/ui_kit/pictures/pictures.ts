import ChartCandlestick from "lucide-react-native/icons/chart-candlestick";
import ChevronLeft from "lucide-react-native/icons/chevron-left";
import Compass from "lucide-react-native/icons/compass";
import FolderOpen from "lucide-react-native/icons/folder-open";
import MessagesSquare from "lucide-react-native/icons/messages-square";
import UserRound from "lucide-react-native/icons/user-round";
import type { ComponentType } from "react";
import type { ImageSourcePropType, ImageStyle, StyleProp } from "react-native";
import { AppColors } from "../theme/AppColors";

interface IconProps {
  size: number;
  color: string;
  strokeWidth: number;
  style?: StyleProp<ImageStyle>;
}

/** An icon of the family in its colour, or a picture drawn for this app with its own size. */
export type PictureSource =
  | { icon: ComponentType<IconProps>; color: string; stroke?: number }
  | { image: ImageSourcePropType; size: { width: number; height: number } };

// biome-ignore lint/suspicious/noExplicitAny: the family's icons take more properties than are used here
const icon = (shape: any, color: string = AppColors.textPrimary, stroke?: number): PictureSource => ({
  icon: shape as ComponentType<IconProps>,
  color,
  stroke,
});

const TAB = "#888888";
const TAB_ON = "#E8453C";

/** What each picture name of the app shows. */
export const pictures = {
  "static/images/ic_user_back_left.png": icon(ChevronLeft, AppColors.textTitle),
  "static/images/ic_no_collection.png": icon(FolderOpen, "#D5D5D5", 1.25),
  "static/images/ic_bt_navi_discover.png": icon(Compass, TAB),
  "static/images/ic_bt_navi_discover_on.png": icon(Compass, TAB_ON, 2.25),
  "static/images/ic_bt_navi_follow.png": icon(ChartCandlestick, TAB),
  "static/images/ic_bt_navi_follow_on.png": icon(ChartCandlestick, TAB_ON, 2.25),
  "static/images/ic_bt_navi_commend.png": icon(MessagesSquare, TAB),
  "static/images/ic_bt_navi_commend_on.png": icon(MessagesSquare, TAB_ON, 2.25),
  "static/images/ic_bt_navi_my.png": icon(UserRound, TAB),
  "static/images/ic_bt_navi_my_on.png": icon(UserRound, TAB_ON, 2.25),
} satisfies Record<string, PictureSource>;

export type PictureName = keyof typeof pictures;
