import AlarmClock from "lucide-react-native/icons/alarm-clock";
import Aperture from "lucide-react-native/icons/aperture";
import Apple from "lucide-react-native/icons/apple";
import ArrowDown from "lucide-react-native/icons/arrow-down";
import ArrowDownUp from "lucide-react-native/icons/arrow-down-up";
import ArrowLeftRight from "lucide-react-native/icons/arrow-left-right";
import ArrowRight from "lucide-react-native/icons/arrow-right";
import ArrowUp from "lucide-react-native/icons/arrow-up";
import ArrowUpToLine from "lucide-react-native/icons/arrow-up-to-line";
import Bell from "lucide-react-native/icons/bell";
import CalendarSync from "lucide-react-native/icons/calendar-sync";
import ChartNoAxesCombined from "lucide-react-native/icons/chart-no-axes-combined";
import ChartPie from "lucide-react-native/icons/chart-pie";
import Check from "lucide-react-native/icons/check";
import ChevronDown from "lucide-react-native/icons/chevron-down";
import ChevronUp from "lucide-react-native/icons/chevron-up";
import Circle from "lucide-react-native/icons/circle";
import CircleAlert from "lucide-react-native/icons/circle-alert";
import CircleMinus from "lucide-react-native/icons/circle-minus";
import CirclePlus from "lucide-react-native/icons/circle-plus";
import Clock from "lucide-react-native/icons/clock";
import Coins from "lucide-react-native/icons/coins";
import CreditCard from "lucide-react-native/icons/credit-card";
import Delete from "lucide-react-native/icons/delete";
import Ellipsis from "lucide-react-native/icons/ellipsis";
import FingerprintPattern from "lucide-react-native/icons/fingerprint-pattern";
import Flame from "lucide-react-native/icons/flame";
import Gift from "lucide-react-native/icons/gift";
import HandCoins from "lucide-react-native/icons/hand-coins";
import Headset from "lucide-react-native/icons/headset";
import HeartMinus from "lucide-react-native/icons/heart-minus";
import HeartPlus from "lucide-react-native/icons/heart-plus";
import IdCard from "lucide-react-native/icons/id-card";
import Landmark from "lucide-react-native/icons/landmark";
import Lightbulb from "lucide-react-native/icons/lightbulb";
import Link2 from "lucide-react-native/icons/link-2";
import ListFilter from "lucide-react-native/icons/list-filter";
import LoaderCircle from "lucide-react-native/icons/loader-circle";
import LockKeyhole from "lucide-react-native/icons/lock-keyhole";
import Maximize2 from "lucide-react-native/icons/maximize-2";
import Megaphone from "lucide-react-native/icons/megaphone";
import Menu from "lucide-react-native/icons/menu";
import MessageCircleMore from "lucide-react-native/icons/message-circle-more";
import MessagesCircle from "lucide-react-native/icons/messages-circle";
import MousePointerClick from "lucide-react-native/icons/mouse-pointer-click";
import PencilLine from "lucide-react-native/icons/pencil-line";
import Phone from "lucide-react-native/icons/phone";
import ReceiptText from "lucide-react-native/icons/receipt-text";
import ScanFace from "lucide-react-native/icons/scan-face";
import ScanLine from "lucide-react-native/icons/scan-line";
import Settings from "lucide-react-native/icons/settings";
import Share2 from "lucide-react-native/icons/share-2";
import ShieldCheck from "lucide-react-native/icons/shield-check";
import ShoppingBag from "lucide-react-native/icons/shopping-bag";
import ThumbsUp from "lucide-react-native/icons/thumbs-up";
import Trash2 from "lucide-react-native/icons/trash-2";
import Unlink from "lucide-react-native/icons/unlink";
import UserRound from "lucide-react-native/icons/user-round";
import UserRoundPlus from "lucide-react-native/icons/user-round-plus";
import Wifi from "lucide-react-native/icons/wifi";
import X from "lucide-react-native/icons/x";
import bgCountDown from "../../../static/images/bg_count_down.webp";
import bgNewDevelop from "../../../static/images/bg_new_develop.webp";
import bgNewDevelopDetail from "../../../static/images/bg_new_develop_detail.webp";
import bgNoNewDevelop from "../../../static/images/bg_no_new_develop.webp";
import bgRemitDialog from "../../../static/images/bg_remit_dialog.webp";
import bgSubscribeTime from "../../../static/images/bg_subscribe_time.webp";
import bgTextRed from "../../../static/images/bg_text_red.webp";
import bgWatchListPop from "../../../static/images/bg_watch_list_pop.webp";
import bottomButtonSpllit from "../../../static/images/bottom_button_spllit.webp";
import btnGotIt from "../../../static/images/btn_got_it.webp";
import defaultAvatar from "../../../static/images/default_avatar.webp";
import frontNewDevelop from "../../../static/images/front_new_develop.webp";
import frontNewDevelopDetail from "../../../static/images/front_new_develop_detail.webp";
import frontNoNewDevelop from "../../../static/images/front_no_new_develop.webp";
import guideChangeHot from "../../../static/images/guide_change_hot.webp";
import guideEditWatchList from "../../../static/images/guide_edit_watch_list.webp";
import icAboutQlo from "../../../static/images/ic_about_qlo.webp";
import icAcCenterItembg from "../../../static/images/ic_ac_center_itembg.webp";
import icCardBg from "../../../static/images/ic_card_bg.webp";
import icDiscoverHot1 from "../../../static/images/ic_discover_hot_1.webp";
import icDiscoverHot2 from "../../../static/images/ic_discover_hot_2.webp";
import icDiscoverHot3 from "../../../static/images/ic_discover_hot_3.webp";
import icDiscoverTop1 from "../../../static/images/ic_discover_top_1.webp";
import icDiscoverTop2 from "../../../static/images/ic_discover_top_2.webp";
import icDiscoverTop3 from "../../../static/images/ic_discover_top_3.webp";
import icEstemation from "../../../static/images/ic_estemation.webp";
import icIdCardBack from "../../../static/images/ic_id_card_back.webp";
import icIdCardFaces from "../../../static/images/ic_id_card_faces.webp";
import icMainSlg from "../../../static/images/ic_main_slg.webp";
import icNewsInfoQs from "../../../static/images/ic_newsInfo_qs.webp";
import icRemitArrow from "../../../static/images/ic_remit_arrow.webp";
import icSearchNoResult from "../../../static/images/ic_search_no_result.webp";
import icSwitchOff from "../../../static/images/ic_switch_off.webp";
import icSwitchOn from "../../../static/images/ic_switch_on.webp";
import icTaSuccessRed from "../../../static/images/ic_ta_success_red.webp";
import icTrendsHl1 from "../../../static/images/ic_trends_hl_1.webp";
import icTrendsHl2 from "../../../static/images/ic_trends_hl_2.webp";
import icTrendsHl3 from "../../../static/images/ic_trends_hl_3.webp";
import icVector from "../../../static/images/ic_vector.webp";
import icVipUserTitle0 from "../../../static/images/ic_vip_user_title0.webp";
import icVipUserTitle1 from "../../../static/images/ic_vip_user_title1.webp";
import icVipUserTitle2 from "../../../static/images/ic_vip_user_title2.webp";
import icVipUserTitle3 from "../../../static/images/ic_vip_user_title3.webp";
import icVipUserTitle4 from "../../../static/images/ic_vip_user_title4.webp";
import icVipUserTitle5 from "../../../static/images/ic_vip_user_title5.webp";
import icVipUserTitle6 from "../../../static/images/ic_vip_user_title6.webp";
import icWaitup from "../../../static/images/ic_waitup.webp";
import icWatchListEmpty from "../../../static/images/ic_watch_list_empty.webp";
import iconBankcardBg from "../../../static/images/icon_bankcard_bg.webp";
import iconCardTipsBz from "../../../static/images/icon_card_tips_bz.webp";
import iconCardTipsMh from "../../../static/images/icon_card_tips_mh.webp";
import iconCardTipsQs from "../../../static/images/icon_card_tips_qs.webp";
import iconCardTipsSg from "../../../static/images/icon_card_tips_sg.webp";
import iconChartDassy from "../../../static/images/icon_chart_dassy.webp";
import iconChartDassyGreen from "../../../static/images/icon_chart_dassy_green.webp";
import iconDiscoverTabBg from "../../../static/images/icon_discover_tab_bg.webp";
import iconNewuser from "../../../static/images/icon_newuser.webp";
import iconhwaccount from "../../../static/images/iconhwaccount.webp";
import iconlogoslogan from "../../../static/images/iconlogoslogan.webp";
import iconlowcost from "../../../static/images/iconlowcost.webp";
import no1right from "../../../static/images/no1right.webp";
import no2right from "../../../static/images/no2right.webp";
import no3right from "../../../static/images/no3right.webp";
import no4right from "../../../static/images/no4right.webp";
import no5right from "../../../static/images/no5right.webp";
import no6right from "../../../static/images/no6right.webp";
import qloRoundLogo from "../../../static/images/qlo_round_logo.webp";
import seniorvipDialogBg from "../../../static/images/seniorvip_dialog_bg.webp";
import seniorvipDialogBtn from "../../../static/images/seniorvip_dialog_btn.webp";
import { AppColors } from "../theme/AppColors";
import { drawn, icon, type PictureSource } from "./PictureSource";
import { CheckDisc, Dot, onGround } from "./shapes";
import { sortArrows } from "./sortArrows";

const PALE = "#C8C8C8";
const BLUE = "#3E7BFA";
const GREEN = "#22B07D";
const CORAL = "#F5554A";

/** All pictures that aren't needed when the app starts. */
export const morePictures = {
  // Controls of forms, lists and bars
  "static/images/ic_channel_check.png": icon(Check, AppColors.brandRed, { size: 20, stroke: 2.25 }),
  "static/images/ic_check_disable.png": icon(CheckDisc, "#D9D9D9", { size: 20 }),
  "static/images/ic_ta_account_check.png": icon(CheckDisc, AppColors.brandRed, { size: 20 }),
  "static/images/ic_ta_account_no_check.png": icon(Circle, PALE, { size: 20, stroke: 1.25 }),
  "static/images/dividend_check.png": icon(CheckDisc, AppColors.brandRed, { size: 20 }),
  "static/images/dividend_uncheck.png": icon(Circle, PALE, { size: 20, stroke: 1.25 }),
  "static/images/ic_watch_edit_check.png": icon(CheckDisc, AppColors.brandRed, { size: 20 }),
  "static/images/ic_watch_edit_no_check.png": icon(Circle, PALE, { size: 20, stroke: 1.25 }),
  "static/images/ic_total_pop_selected.png": icon(Check, AppColors.brandRed, { size: 15, stroke: 2.25 }),
  "static/images/ic_chevron_down.png": icon(ChevronDown, AppColors.textSecondary, { size: 16 }),
  "static/images/ic_holding_details_down.png": icon(ChevronUp, AppColors.textSecondary, { size: 16 }),
  "static/images/ic_holding_details_up.png": icon(ChevronDown, AppColors.textSecondary, { size: 16 }),
  "static/images/ic_default_sort.png": icon(sortArrows(), AppColors.brandRed, { size: 16 }),
  "static/images/ic_up_sort.png": icon(sortArrows("up"), AppColors.brandRed, { size: 16 }),
  "static/images/ic_down_sort.png": icon(sortArrows("down"), AppColors.brandRed, { size: 16 }),
  "static/images/ic_delete_fill_gray.png": icon(onGround(X), PALE, { size: 18, stroke: 2.5 }),
  "static/images/kb_delete.png": icon(Delete, AppColors.textPrimary, { size: 16 }),
  "static/images/ic_filter.png": icon(ListFilter, AppColors.textTitle),
  "static/images/ic_share.png": icon(Share2, AppColors.white),
  "static/images/ic_settings.png": icon(Settings, AppColors.textTitle),
  "static/images/ic_custom_service_white.png": icon(Headset, AppColors.white),
  "static/images/ic_full_screen_chart.png": icon(Maximize2, AppColors.textSecondary, { size: 16 }),
  "static/images/scanningicon.png": icon(ScanLine, AppColors.textBody, { size: 20 }),
  "static/images/ic_loading_circle.png": icon(LoaderCircle, AppColors.brandRed, { size: 60, stroke: 1.25 }),
  "static/images/ic_loading_success.png": icon(CheckDisc, AppColors.brandRed, { size: 60 }),
  "static/images/ic_loading_white.png": icon(LoaderCircle, AppColors.white),
  "static/images/ic_success_white.png": icon(Check, AppColors.white, { stroke: 2.25 }),
  "static/images/ic_switch_on.png": drawn(icSwitchOn),
  "static/images/ic_switch_off.png": drawn(icSwitchOff),

  // Notices and guides
  "static/images/ic_notification.png": icon(Bell, AppColors.orange, { size: 16 }),
  "static/images/ic_dividend_notify.png": icon(Bell, AppColors.orange, { size: 16 }),
  "static/images/ic_red_smallbell.png": icon(Bell, AppColors.brandRed, { size: 12, stroke: 2 }),
  "static/images/ic_prompt.png": icon(CircleAlert, AppColors.textSecondary, { size: 14 }),
  "static/images/ic_tips.png": icon(Lightbulb, "#D19F68", { size: 15 }),
  "static/images/ic_invite_notice.png": icon(Gift, AppColors.textPrimary, { size: 16 }),
  "static/images/guide_change_hot.png": drawn(guideChangeHot),
  "static/images/guide_edit_watch_list.png": drawn(guideEditWatchList),
  "static/images/btn_got_it.png": drawn(btnGotIt),

  // Login and sharing
  "static/images/qlo_round_logo.png": drawn(qloRoundLogo),
  "static/images/icon_newuser.png": drawn(iconNewuser),
  "static/images/iconwechat.png": icon(onGround(MessagesCircle), "#2BB55A", { size: 40 }),
  "static/images/iconhwaccount.png": drawn(iconhwaccount),
  "static/images/iconapplelogin.png": icon(onGround(Apple), "#1A1A1A", { size: 40 }),
  "static/images/ic_wechat.png": icon(onGround(MessagesCircle), "#2BB55A", { size: 46 }),
  "static/images/ic_wechat_moments.png": icon(onGround(Aperture), "#FFA62B", { size: 46 }),

  // Opening an account
  "static/images/icon_debit.png": icon(onGround(IdCard, "tile"), AppColors.brandRed, { size: 40 }),
  "static/images/icon_idcard.png": icon(onGround(CreditCard, "tile"), AppColors.orange, { size: 40 }),
  "static/images/icon_wifi.png": icon(onGround(Wifi, "tile"), BLUE, { size: 40 }),
  "static/images/icon_kfservice.png": icon(onGround(Headset, "tile"), GREEN, { size: 40 }),
  "static/images/ic_ta_call_mobile_red.png": icon(Phone, AppColors.brandRed, { size: 16 }),
  "static/images/ta_step1.png": icon(IdCard, AppColors.brandRed),
  "static/images/ta_step1_gray.png": icon(IdCard, PALE),
  "static/images/ta_step2.png": icon(CreditCard, AppColors.brandRed),
  "static/images/ta_step2_gray.png": icon(CreditCard, PALE),
  "static/images/ta_step3.png": icon(LockKeyhole, AppColors.brandRed),
  "static/images/ta_step3_gray.png": icon(LockKeyhole, PALE),
  "static/images/icon_ta_card_point.png": icon(Ellipsis, PALE, { size: 12 }),
  "static/images/ic_id_card_faces.png": drawn(icIdCardFaces),
  "static/images/ic_id_card_back.png": drawn(icIdCardBack),
  "static/images/icon_card_tips_bz.png": drawn(iconCardTipsBz),
  "static/images/icon_card_tips_qs.png": drawn(iconCardTipsQs),
  "static/images/icon_card_tips_mh.png": drawn(iconCardTipsMh),
  "static/images/icon_card_tips_sg.png": drawn(iconCardTipsSg),
  "static/images/ic_ta_success_red.png": drawn(icTaSuccessRed),

  // Bank cards and trade passwords
  "static/images/ic_add_bank_channel.png": icon(CreditCard, AppColors.textBody, { size: 16 }),
  "static/images/ic_add_remit_channel.png": icon(HandCoins, AppColors.textBody, { size: 16 }),
  "static/images/ic_mirvel.png": icon(onGround(Landmark), "#D9A26B", { size: 40 }),
  "static/images/ic_bankcard_link_right.png": icon(Unlink, AppColors.textSecondary, { size: 20 }),
  "static/images/ic_unbind.png": icon(CircleAlert, AppColors.orange, { size: 20 }),
  "static/images/ic_tv_account_link.png": icon(onGround(Link2), AppColors.brandRed, { size: 40 }),
  "static/images/ic_face_id.png": icon(ScanFace, AppColors.brandRed, { size: 64, stroke: 1.25 }),
  "static/images/ic_touch_id.png": icon(FingerprintPattern, AppColors.brandRed, { size: 64, stroke: 1.25 }),
  "static/images/icon_bankcard_bg.png": drawn(iconBankcardBg),
  "static/images/bg_remit_dialog.png": drawn(bgRemitDialog),
  "static/images/ic_remit_arrow.png": drawn(icRemitArrow),

  // Funds and their managers
  "static/images/default_avatar.png": drawn(defaultAvatar),
  "static/images/ic_fund_detail_hot.png": icon(Flame, AppColors.brandRed, { size: 12 }),
  "static/images/ic_hot_red.png": icon(Flame, AppColors.brandRed, { size: 16 }),
  "static/images/ic_clock_blue.png": icon(Clock, "#3E5CD7", { size: 16 }),
  "static/images/ic_clock_black.png": icon(AlarmClock, AppColors.textPrimary, { size: 20 }),
  "static/images/ic_value_up.png": icon(ArrowUp, AppColors.brandRed, { size: 12, stroke: 2.25 }),
  "static/images/ic_value_down.png": icon(ArrowDown, "#1DB270", { size: 12, stroke: 2.25 }),
  "static/images/ic_manager_change_m.png": icon(ArrowDownUp, AppColors.textSecondary, { size: 12 }),
  "static/images/ic_manager_change_c.png": icon(Dot, AppColors.brandRed, { size: 6 }),
  "static/images/ic_manager_change_g.png": icon(Dot, PALE, { size: 6 }),
  "static/images/ic_estemation.png": drawn(icEstemation),
  "static/images/ic_waitup.png": drawn(icWaitup),
  "static/images/icon_chart_dassy.png": drawn(iconChartDassy),
  "static/images/icon_chart_dassy_green.png": drawn(iconChartDassyGreen),

  // New funds
  "static/images/bg_new_develop.png": drawn(bgNewDevelop),
  "static/images/front_new_develop.png": drawn(frontNewDevelop),
  "static/images/bg_no_new_develop.png": drawn(bgNoNewDevelop),
  "static/images/front_no_new_develop.png": drawn(frontNoNewDevelop),
  "static/images/bg_new_develop_detail.png": drawn(bgNewDevelopDetail),
  "static/images/front_new_develop_detail.png": drawn(frontNewDevelopDetail),
  "static/images/bg_count_down.png": drawn(bgCountDown),
  "static/images/bg_subscribe_time.jpg": drawn(bgSubscribeTime),
  "static/images/bg_text_red.png": drawn(bgTextRed),
  "static/images/ic_discover_top_1.png": drawn(icDiscoverTop1),
  "static/images/ic_discover_top_2.png": drawn(icDiscoverTop2),
  "static/images/ic_discover_top_3.png": drawn(icDiscoverTop3),
  "static/images/ic_discover_hot_1.png": drawn(icDiscoverHot1),
  "static/images/ic_discover_hot_2.png": drawn(icDiscoverHot2),
  "static/images/ic_discover_hot_3.png": drawn(icDiscoverHot3),

  // Search and watch list
  "static/images/ic_search_no_result.png": drawn(icSearchNoResult),
  "static/images/no1right.png": drawn(no1right),
  "static/images/no2right.png": drawn(no2right),
  "static/images/no3right.png": drawn(no3right),
  "static/images/no4right.png": drawn(no4right),
  "static/images/no5right.png": drawn(no5right),
  "static/images/no6right.png": drawn(no6right),
  "static/images/ic_watch_list_empty.png": drawn(icWatchListEmpty),
  "static/images/bg_watch_list_pop.png": drawn(bgWatchListPop),
  "static/images/ic_add_watch.png": icon(HeartPlus, AppColors.textSecondary, { size: 20 }),
  "static/images/ic_delete_watch.png": icon(HeartMinus, AppColors.brandRed, { size: 20 }),
  "static/images/ic_search_add_red.png": icon(CirclePlus, AppColors.brandRed),
  "static/images/ic_search_delete_gary.png": icon(CircleMinus, PALE),
  "static/images/ic_search_buy_red.png": icon(ShoppingBag, AppColors.brandRed),
  "static/images/ic_search_buy_gray.png": icon(ShoppingBag, PALE),
  "static/images/ic_watch_edit_top.png": icon(ArrowUpToLine, AppColors.textSecondary, { size: 20 }),
  "static/images/ic_watch_edit_drag.png": icon(Menu, AppColors.textSecondary, { size: 20 }),
  "static/images/ic_pop_delete_watch.png": icon(Trash2, AppColors.textBody, { size: 16 }),
  "static/images/ic_pop_top.png": icon(ArrowUpToLine, AppColors.textBody, { size: 16 }),
  "static/images/ic_pop_edit.png": icon(PencilLine, AppColors.textBody, { size: 16 }),

  // Trading, holdings and orders
  "static/images/ic_trade_trans.png": icon(ArrowDownUp, AppColors.textSecondary, { size: 16 }),
  "static/images/ic_trade_result_trans.png": icon(ArrowDownUp, AppColors.textSecondary, { size: 11 }),
  "static/images/ic_transfer.png": icon(ArrowRight, AppColors.textSecondary),
  "static/images/ic_aip_trans.png": icon(ArrowDownUp, AppColors.textSecondary, { size: 16 }),
  "static/images/ic_select_target.png": icon(CirclePlus, AppColors.brandRed, { size: 16 }),
  "static/images/ic_order.png": icon(ReceiptText, AppColors.brandRed, { size: 20 }),
  "static/images/ic_transaction.png": icon(ChartNoAxesCombined, AppColors.brandRed, { size: 20 }),
  "static/images/ic_aip.png": icon(CalendarSync, AppColors.brandRed, { size: 20 }),
  "static/images/ic_coin.png": icon(onGround(Coins), AppColors.orange, { size: 40 }),
  "static/images/iconlowcost.png": drawn(iconlowcost),
  "static/images/bottom_button_spllit.png": drawn(bottomButtonSpllit),
  "static/images/ic_card_bg.png": drawn(icCardBg),

  // The lower part of the tab 关注
  "static/images/ic_newsInfo_qs.png": drawn(icNewsInfoQs),
  "static/images/ic_trends_hl_1.png": drawn(icTrendsHl1),
  "static/images/ic_trends_hl_2.png": drawn(icTrendsHl2),
  "static/images/ic_trends_hl_3.png": drawn(icTrendsHl3),
  "static/images/iconlogoslogan.png": drawn(iconlogoslogan),

  // The other tabs and the account centre
  "static/images/icon_discover_tab_bg.png": drawn(iconDiscoverTabBg),
  "static/images/ic_vector.png": drawn(icVector),
  "static/images/ic_main_slg.jpg": drawn(icMainSlg),
  "static/images/ic_unlogon_info1.png": icon(onGround(ScanFace, "tile"), AppColors.brandRed, { size: 48 }),
  "static/images/ic_unlogon_info2.png": icon(onGround(Headset, "tile"), AppColors.orange, { size: 48 }),
  "static/images/ic_unlogon_info3.png": icon(onGround(MousePointerClick, "tile"), BLUE, { size: 48 }),
  "static/images/ic_unlogon_info4.png": icon(onGround(ChartPie, "tile"), GREEN, { size: 48 }),
  "static/images/ic_vip_user_title0.png": drawn(icVipUserTitle0),
  "static/images/ic_vip_user_title1.png": drawn(icVipUserTitle1),
  "static/images/ic_vip_user_title2.png": drawn(icVipUserTitle2),
  "static/images/ic_vip_user_title3.png": drawn(icVipUserTitle3),
  "static/images/ic_vip_user_title4.png": drawn(icVipUserTitle4),
  "static/images/ic_vip_user_title5.png": drawn(icVipUserTitle5),
  "static/images/ic_vip_user_title6.png": drawn(icVipUserTitle6),
  "static/images/seniorvip_dialog_bg.png": drawn(seniorvipDialogBg),
  "static/images/seniorvip_dialog_btn.png": drawn(seniorvipDialogBtn),
  "static/images/ic_about_qlo.png": drawn(icAboutQlo),
  "static/images/ic_ac_center_itembg.png": drawn(icAcCenterItembg),

  // Messages
  "static/images/ic_message_system.png": icon(onGround(Bell), CORAL, { size: 42 }),
  "static/images/ic_message_notice.png": icon(onGround(Megaphone), AppColors.orange, { size: 42 }),
  "static/images/ic_message_transaction.png": icon(onGround(ArrowLeftRight), BLUE, { size: 42 }),
  "static/images/ic_message_account.png": icon(onGround(ShieldCheck), GREEN, { size: 42 }),
  "static/images/ic_message_user.png": icon(onGround(UserRound), "#8B6BE8", { size: 42 }),
  "static/images/ic_message_move.png": icon(onGround(Gift), "#F0724A", { size: 42 }),
  "static/images/ic_message_dz.png": icon(onGround(ThumbsUp), CORAL, { size: 28 }),
  "static/images/ic_message_gz.png": icon(onGround(UserRoundPlus), AppColors.orange, { size: 28 }),
  "static/images/ic_message_pl.png": icon(onGround(MessageCircleMore), BLUE, { size: 28 }),
} satisfies Record<string, PictureSource>;
