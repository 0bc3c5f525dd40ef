import { StyleSheet, View } from "react-native";
import type { NewestMessageVO } from "@/api/user/messages";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { UnreadBadge } from "./UnreadBadge";

interface MessageGroupRowProps {
  group: NewestMessageVO;
  unread: number;
  isLast: boolean;
  onOpen: () => void;
}

/** A group of messages, with the text of its newest message. */
export function MessageGroupRow({ group, unread, isLast, onOpen }: MessageGroupRowProps) {
  return (
    <Touchable onPress={onOpen} style={styles.row}>
      <Picture name={iconOf(group.messageGroup)} size={42} />
      <View style={[styles.texts, !isLast && styles.line]}>
        <View style={styles.head}>
          <Label size={15} weight="500" color={AppColors.textTitle} numberOfLines={1} style={styles.text}>
            {group.typeName}
          </Label>
          <Label size={12} font="DIN-Regular" color={AppColors.textHint}>
            {group.sendTime}
          </Label>
        </View>
        <View style={styles.head}>
          <Label size={13} color={AppColors.textSecondary} numberOfLines={1} style={styles.text}>
            {group.messageContent}
          </Label>
          <UnreadBadge count={unread} />
        </View>
      </View>
    </Touchable>
  );
}

const SYSTEM = "static/images/ic_message_system.png";

const icons: Record<string, PictureName> = {
  "1": "static/images/ic_message_notice.png",
  "2": "static/images/ic_message_transaction.png",
  "3": "static/images/ic_message_account.png",
  "4": "static/images/ic_message_user.png",
  "5": "static/images/ic_message_move.png",
};

function iconOf(messageGroup = ""): PictureName {
  return icons[messageGroup] ?? SYSTEM;
}

const styles = StyleSheet.create({
  row: { height: 74, flexDirection: "row", alignItems: "center", gap: 12, paddingLeft: 16 },
  texts: { flex: 1, alignSelf: "stretch", justifyContent: "center", gap: 6, paddingRight: 16 },
  line: { borderBottomWidth: 0.5, borderColor: AppColors.shadow },
  head: { height: 20, flexDirection: "row", alignItems: "center", gap: 8 },
  text: { flex: 1 },
});
