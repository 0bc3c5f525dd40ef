import ChartCandlestick from "lucide-react-native/icons/chart-candlestick";
import ChevronLeft from "lucide-react-native/icons/chevron-left";
import ChevronRight from "lucide-react-native/icons/chevron-right";
import Circle from "lucide-react-native/icons/circle";
import CircleX from "lucide-react-native/icons/circle-x";
import Compass from "lucide-react-native/icons/compass";
import Eye from "lucide-react-native/icons/eye";
import EyeClosed from "lucide-react-native/icons/eye-closed";
import Headset from "lucide-react-native/icons/headset";
import Info from "lucide-react-native/icons/info";
import MessageCircleMore from "lucide-react-native/icons/message-circle-more";
import MessagesSquare from "lucide-react-native/icons/messages-square";
import Search from "lucide-react-native/icons/search";
import UserRound from "lucide-react-native/icons/user-round";
import X from "lucide-react-native/icons/x";
import icMaintabFade from "../../../static/images/ic_maintab_fade.webp";
import icMaintabFadeLogin from "../../../static/images/ic_maintab_fade_login.webp";
import icNoCollection from "../../../static/images/ic_no_collection.webp";
import icSplashSlg from "../../../static/images/ic_splash_slg.webp";
import userQuotationBg from "../../../static/images/user_quotation_bg.webp";
import { AppColors } from "../theme/AppColors";
import { drawn, icon, type PictureSource } from "./PictureSource";
import { CheckDisc } from "./shapes";

const TAB = "#888888";
const TAB_ON = "#E8453C";

/** The pictures that are needed when the app starts. */
export const firstPictures = {
  // Bars, lists and dialogs
  "static/images/ic_user_back_left.png": icon(ChevronLeft, AppColors.textTitle),
  "static/images/ic_delete_left.png": icon(X, AppColors.textTitle),
  "static/images/chevronrightgray.png": icon(ChevronRight, "#B8B8B8", { size: 16 }),
  "static/images/ic_no_collection.png": drawn(icNoCollection),
  "static/images/ic_info.png": icon(Info, AppColors.textSecondary, { size: 16 }),
  "static/images/ic_check_on.png": icon(CheckDisc, AppColors.brandRed, { size: 20 }),
  "static/images/ic_check_off.png": icon(Circle, "#C8C8C8", { size: 20, stroke: 1.25 }),

  // The launch page and the tab bar
  "static/images/ic_splash_slg.png": drawn(icSplashSlg),
  "static/images/ic_bt_navi_discover.png": icon(Compass, TAB),
  "static/images/ic_bt_navi_discover_on.png": icon(Compass, TAB_ON, { stroke: 2.25 }),
  "static/images/ic_bt_navi_follow.png": icon(ChartCandlestick, TAB),
  "static/images/ic_bt_navi_follow_on.png": icon(ChartCandlestick, TAB_ON, { stroke: 2.25 }),
  "static/images/ic_bt_navi_commend.png": icon(MessagesSquare, TAB),
  "static/images/ic_bt_navi_commend_on.png": icon(MessagesSquare, TAB_ON, { stroke: 2.25 }),
  "static/images/ic_bt_navi_my.png": icon(UserRound, TAB),
  "static/images/ic_bt_navi_my_on.png": icon(UserRound, TAB_ON, { stroke: 2.25 }),

  // The tab 关注
  "static/images/ic_search_white.png": icon(Search, AppColors.white),
  "static/images/ic_custom_service.png": icon(Headset, AppColors.textTitle),
  "static/images/ic_messages.png": icon(MessageCircleMore, AppColors.textTitle),
  "static/images/ic_show_value.png": icon(Eye, AppColors.textSecondary, { size: 18 }),
  "static/images/ic_hidden_value.png": icon(EyeClosed, AppColors.textSecondary, { size: 18 }),
  "static/images/icon_delect_xf.png": icon(CircleX, AppColors.textSecondary, { size: 32, stroke: 1.25 }),
  "static/images/ic_maintab_fade.png": drawn(icMaintabFade),
  "static/images/ic_maintab_fade_login.png": drawn(icMaintabFadeLogin),
  "static/images/user_quotation_bg.png": drawn(userQuotationBg),
} satisfies Record<string, PictureSource>;
