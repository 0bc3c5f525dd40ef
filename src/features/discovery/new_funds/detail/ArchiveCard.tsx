/*
 * Draws a card with a fund's subscription period and a tappable row for each of its managers. The
 * card gets the loaded fund from its parent and keeps no state, so a reload that brings new data
 * simply redraws it. Taps lead out of the page: the link in the card's header opens a web page for
 * the fund's code, and the rows open a manager by id.
 */
import { StyleSheet, View } from "react-native";
import type { NewFundDetailVO, NewFundManagerItemVO } from "@/api/market/newFunds";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { DashedLine } from "@/ui_kit/views/DashedLine";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openManager, openWebPage, tradePages } from "@/web/webPages";

/** Shows when a new fund can be subscribed to, and who will manage it. */
export function ArchiveCard({ fund }: { fund: NewFundDetailVO }) {
  // The defaults replace only `undefined`. Without managers the list is empty, so the heading for
  // them stands with no rows below it.
  const { code = "", raiseStartEndTime, managerItems = [], managerId = "" } = fund;
  // With exactly one manager, a further link follows the row. It passes the fund's own
  // `managerId`, while the row passes the id from the manager's item. With two or more managers
  // there is no such link.
  return (
    <SectionCard title="基金档案" titleSize={15} action={<ArchiveLink code={code} />} style={styles.card}>
      <Label size={12} color="#6D6D6D">
        {"募集时间  "}
        <Label size={15} weight="500" color={AppColors.textTitle}>
          {raiseStartEndTime || "--"}
        </Label>
      </Label>
      <View style={styles.dashes}>
        <DashedLine />
      </View>
      <Label size={15} weight="500" color={AppColors.textTitle} style={styles.managers}>
        基金经理
      </Label>
      {managerItems.map((manager) => (
        <ManagerRow key={manager.managerId} manager={manager} />
      ))}
      {managerItems.length === 1 && (
        <Touchable accessibilityRole="link" onPress={() => openManager({ managerId })} style={styles.more}>
          <Label color={AppColors.textBody}>查看更多</Label>
        </Touchable>
      )}
    </SectionCard>
  );
}

/**
 * The code goes into the page's query, so "000001" ends the address with `num=0&code=000001`. The
 * `hitSlop` lets touches count up to 14 points outside the small text.
 */
function ArchiveLink({ code }: { code: string }) {
  return (
    <Touchable
      accessibilityRole="link"
      onPress={() => openWebPage(`${tradePages}RecordHome?num=0&code=${code}`)}
      hitSlop={14}
      style={styles.link}
    >
      <Label size={13} weight="500" color={AppColors.textBody}>
        概况、基金经理、公告
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={13} color={AppColors.textBody} />
    </Touchable>
  );
}

/**
 * Because of `||`, an empty text shows "--" just as a missing one does. The profit is printed as
 * it comes, with no sign or percent added here.
 */
function ManagerRow({ manager }: { manager: NewFundManagerItemVO }) {
  const { managerId = "", managerName, managerAvatar, tenureManagingDays, maxProfit } = manager;
  return (
    <Touchable accessibilityRole="link" onPress={() => openManager({ managerId })} style={styles.manager}>
      <FadingImage address={managerAvatar} placeholder="static/images/default_avatar.png" style={styles.avatar} />
      <View style={styles.texts}>
        <View style={styles.name}>
          <Label size={20} weight="500" color={AppColors.textTitle}>
            {managerName || "--"}
          </Label>
          <Label size={12} color={AppColors.textSecondary}>
            {tenureManagingDays || "--"}
          </Label>
        </View>
        <Label size={13}>{`任期最大回报：${maxProfit || "--"}`}</Label>
      </View>
    </Touchable>
  );
}

/**
 * The avatar's radius is half its side, 24 of 48, which makes it a circle.
 */
const styles = StyleSheet.create({
  card: { paddingBottom: 0 },
  link: { flexDirection: "row", alignItems: "center" },
  dashes: { marginVertical: 15 },
  managers: { marginBottom: 5 },
  manager: { flexDirection: "row", gap: 15, paddingVertical: 10 },
  avatar: { width: 48, height: 48, borderRadius: 24 },
  texts: { flex: 1, gap: 2 },
  name: { flexDirection: "row", alignItems: "baseline", gap: 8 },
  more: {
    height: 50,
    marginTop: 5,
    alignItems: "center",
    justifyContent: "center",
    borderTopWidth: 0.5,
    borderColor: AppColors.shadow,
  },
});
