import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { addresses } from "@/core/config/addresses";
import { sessionStore } from "@/core/store/SessionStore";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { WrittenPicture } from "@/ui_kit/pictures/WrittenPicture";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openVipHome } from "../common/openVipHome";
import { isMember, unlockMembership } from "./membership";

/** The user's membership level, with a button for the membership. Empty until the user's record is loaded. */
export const MemberBar = observer(function MemberBar() {
  const { user } = sessionStore;
  return (
    <View style={styles.bar}>
      {user && (
        <>
          <LevelPicture level={user.memberInfo?.level ?? 0} />
          <MemberButton isMember={isMember(user.memberInfo)} />
        </>
      )}
    </View>
  );
});

/** The levels whose pictures are part of the app. Others are downloaded. */
const levels = [0, 1, 2, 3, 4, 5, 6] as const;

function LevelPicture({ level }: { level: number }) {
  const known = levels.find((candidate) => candidate === level);
  const text = `V${level}会员`;
  if (known === undefined) {
    const address = `${addresses.files}/member/level/vip${level}.png`;
    return <RemoteImage address={address} label={text} style={[StyleSheet.absoluteFill, styles.picture]} />;
  }
  const name: PictureName = `static/images/ic_vip_user_title${known}.png`;
  return <WrittenPicture name={name} text={text} behind="stretch" style={styles.picture} />;
}

function MemberButton({ isMember }: { isMember: boolean }) {
  return (
    <Touchable onPress={isMember ? openVipHome : unlockMembership} style={styles.button}>
      <View style={styles.outline}>
        <Label size={12} color={GOLD}>
          {isMember ? "会员中心" : "开通会员"}
        </Label>
      </View>
    </Touchable>
  );
}

const GOLD = "#FFE7C4";

const styles = StyleSheet.create({
  // The aspect ratio of the pictures for the membership levels.
  bar: {
    aspectRatio: 343 / 50,
    alignItems: "flex-end",
    overflow: "hidden",
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: "#6E6259",
  },
  // Moved up a little, because the card below covers the lower edge.
  picture: { top: -4, bottom: 4 },
  button: { height: "84%", paddingHorizontal: 14, justifyContent: "center" },
  outline: { paddingHorizontal: 12, paddingVertical: 4, borderWidth: 0.5, borderColor: GOLD, borderRadius: 12 },
});
