import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { CommunityEntry } from "./MessageCenterPageState";
import { UnreadBadge } from "./UnreadBadge";

interface CommunityCardProps {
  entries: CommunityEntry[];
  onOpen: (entry: CommunityEntry) => void;
}

/** The buttons for the community's messages: likes, new followers and comments. */
export function CommunityCard({ entries, onOpen }: CommunityCardProps) {
  return (
    <View style={styles.card}>
      {entries.map((entry) => (
        <Touchable key={entry.code} onPress={() => onOpen(entry)} style={styles.entry}>
          <View>
            <Picture name={icons[entry.code]} size={28} />
            <UnreadBadge count={entry.unread} style={styles.badge} />
          </View>
          <Label size={13} numberOfLines={1}>
            {entry.name}
          </Label>
        </Touchable>
      ))}
    </View>
  );
}

const icons = {
  "10": "static/images/ic_message_dz.png",
  "11": "static/images/ic_message_gz.png",
  "12": "static/images/ic_message_pl.png",
} as const;

const styles = StyleSheet.create({
  card: { flexDirection: "row", borderRadius: 8, backgroundColor: AppColors.white },
  entry: { flex: 1, alignItems: "center", gap: 8, paddingVertical: 16, paddingHorizontal: 4 },
  badge: { position: "absolute", left: 19, top: -6 },
});
