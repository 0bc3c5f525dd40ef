import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { Animated, StyleSheet, View } from "react-native";
import { Analytics } from "@/core/Analytics";
import { addresses } from "@/core/config/addresses";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { doubleText } from "@/core/text";
import { AccountGate, AccountState, reloadUser } from "@/features/verification";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openRewardMall } from "@/web/webPages";
import { MessagesButton } from "../common/MessagesButton";

/** The scroll offset from which the header has no room for the reward points. */
const POINTS_END = 60;
/** The scroll offset from which the header has its smallest size. */
const SMALLEST = 100;
/** The height of the line below the name. */
const LINKS = 18;

/** The user's picture and name. They stay at the top, and shrink while the tab scrolls. */
export const MyTabUserHeader = observer(function MyTabUserHeader({ scrolled }: { scrolled: Animated.Value }) {
  const { user, isUserOutdated } = sessionStore;
  const hasPoints = useIsBelow(scrolled, POINTS_END);
  const isIncomplete = user && !isUserOutdated && AccountGate.accountStateOf(user) !== AccountState.ready;
  // Moves the name to the middle of the header when the line below the name is empty.
  const translateY = scrolled.interpolate({
    inputRange: [POINTS_END, SMALLEST],
    outputRange: [0, isIncomplete ? 0 : LINKS / 2],
    extrapolate: "clamp",
  });
  const scale = scrolled.interpolate({
    inputRange: [-4, 0, SMALLEST],
    outputRange: [1.01, 1, 0.75],
    extrapolate: "clamp",
  });
  const openProfile = () => {
    if (!user?.uid) return;
    Analytics.onEvent("TabMyUserCenterClick");
    pushPage("PersonalCenterPage");
  };
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.person, { transform: [{ scale }] }]}>
        <Touchable label="个人中心" onPress={openProfile}>
          <FadingImage
            address={user && (user.avatar || `${addresses.files}/default_avatar.png`)}
            placeholder="static/images/default_avatar.png"
            style={styles.avatar}
          />
        </Touchable>
        <Animated.View style={[styles.texts, { transform: [{ translateY }] }]}>
          <Label size={16} weight="600" color={AppColors.textTitle} lineHeight={1.375} numberOfLines={1}>
            {user?.userName || "岚石用户"}
          </Label>
          <View style={styles.links}>
            {isIncomplete && <AccountChip user={user} />}
            {user?.balance !== undefined && <PointsLink balance={user.balance} isShown={hasPoints} />}
          </View>
        </Animated.View>
      </Animated.View>
      <MessagesButton />
    </View>
  );
});

/** Says what the user must do before they can trade, such as 去完成风险测评. A tap opens the page or message for it. */
function AccountChip({ user }: { user: UserInfoVO }) {
  const press = async () => {
    Analytics.onEvent("MyTabAuthClick");
    const present = await reloadUser();
    if (present) AccountGate.processUserInfoStateRedirect(present);
  };
  return (
    <Touchable onPress={press} hitSlop={12} style={styles.chip}>
      <Label size={11} weight="500" color={AppColors.textTitle} numberOfLines={1}>
        {AccountGate.stateLabel(user)}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={11} color={AppColors.textTitle} />
    </Touchable>
  );
}

/** The user's reward points. They keep their space while hidden, so that the name doesn't move. */
function PointsLink({ balance, isShown }: { balance: number; isShown: boolean }) {
  return (
    <Touchable
      onPress={openRewardMall}
      disabled={!isShown}
      aria-hidden={!isShown}
      hitSlop={12}
      style={[styles.points, !isShown && styles.hidden]}
    >
      <Label size={12} weight="500" color={AppColors.textBody} lineHeight={1.41}>
        {"沐可 "}
      </Label>
      <Label size={11} weight="500" lineHeight={1.41} style={styles.balance}>
        {doubleText(balance)}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={10} color={AppColors.textBody} />
    </Touchable>
  );
}

function useIsBelow(value: Animated.Value, limit: number): boolean {
  const [isBelow, setIsBelow] = useState(true);
  useEffect(() => {
    const listener = value.addListener((now) => setIsBelow(now.value <= limit));
    return () => value.removeListener(listener);
  }, [value, limit]);
  return isBelow;
}

const styles = StyleSheet.create({
  header: { height: 56, flexDirection: "row", zIndex: 1, paddingRight: 6, alignItems: "center" },
  person: {
    flex: 1,
    alignSelf: "flex-start",
    height: 64,
    flexDirection: "row",
    alignItems: "center",
    gap: 9,
    paddingLeft: 16,
    transformOrigin: "top left",
  },
  avatar: { width: 40, height: 40, borderRadius: 20 },
  texts: { flex: 1 },
  links: { height: LINKS, flexDirection: "row", alignItems: "center", gap: 8 },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    paddingLeft: 7,
    paddingRight: 4,
    borderWidth: 0.5,
    borderColor: "#DDDDDD",
    borderRadius: 14,
    backgroundColor: AppColors.pageBackground,
  },
  points: { flexDirection: "row", alignItems: "center" },
  balance: { marginRight: 5 },
  hidden: { opacity: 0 },
});
