import { StyleSheet, View } from "react-native";
import type { SystemMessageVO } from "@/api/user/messages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { hasAction, isAboutAvatar, openerOf } from "./messageTargets";

/** A message in the list. A tap on the card opens the message's page or its whole text, if there is one. */
export function MessageCard({ message }: { message: SystemMessageVO }) {
  const open = openerOf(message);
  const calls = hasAction(message);
  const content = (
    <>
      <View style={styles.head}>
        <Label size={15} weight="500" color={AppColors.textTitle} style={styles.title}>
          {message.messageTitle}
        </Label>
        <Label size={12} font="DIN-Regular" color={AppColors.textHint} lineHeight={1.75}>
          {message.messageDate}
        </Label>
      </View>
      <Label size={13} color={AppColors.textBody} lineHeight={1.5} numberOfLines={calls ? 24 : 6}>
        {message.messageContent}
      </Label>
      {calls && (
        <View style={styles.button}>
          <Label size={12} color={AppColors.brandRed}>
            {isAboutAvatar(message) ? "重新上传" : "查看详情"}
          </Label>
        </View>
      )}
    </>
  );
  if (!open) return <View style={styles.card}>{content}</View>;
  return (
    <Touchable onPress={open} style={styles.card}>
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginTop: 10, padding: 16, borderRadius: 8, backgroundColor: AppColors.white },
  head: { flexDirection: "row", gap: 12, marginBottom: 6 },
  title: { flex: 1 },
  button: {
    width: 72,
    height: 26,
    marginTop: 12,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 0.5,
    borderColor: AppColors.brandRed,
    borderRadius: 13,
  },
});
