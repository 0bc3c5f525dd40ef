import { observer } from "mobx-react-lite";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { readUnreadMessages } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface MessagesButtonProps {
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** A button that opens the user's messages and shows the number of unread ones. */
export const MessagesButton = observer(function MessagesButton({
  size = 24,
  color = AppColors.textTitle,
  style,
}: MessagesButtonProps) {
  const { uid, user } = sessionStore;
  const unread = user?.unreadMsgCount ?? (uid ? readUnreadMessages() : 0);
  return (
    <Touchable
      label={unread > 0 ? `消息，${unread}条未读` : "消息"}
      onPress={() => pushPage(sessionStore.isLoggedIn ? "MessageCenterPage" : "UserPasswordLogonPage")}
      style={[styles.button, style]}
    >
      <Picture name="static/images/ic_messages.png" size={size} color={color} />
      {unread > 0 && (
        <View style={styles.badge}>
          <Label size={10} color={AppColors.white} font="DIN-Medium">
            {unread}
          </Label>
        </View>
      )}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  badge: {
    position: "absolute",
    top: 5,
    // Positioned by its left edge, so that a long number grows to the right and doesn't cover the icon.
    left: 24,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 3,
    // Separates the red badge from a red picture behind it.
    borderWidth: 1,
    borderColor: AppColors.white,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 8,
    backgroundColor: "#F44336",
  },
});
