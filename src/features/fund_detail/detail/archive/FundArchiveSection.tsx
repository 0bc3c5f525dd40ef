/*
 * Shows a card with the basic facts of a fund and its managers, and leads to the matching parts of
 * the fund's archive. The heading opens the overview, a manager's row opens the managers at that
 * person, and the link below opens the managers as a whole. Missing facts appear as dashes, and
 * without managers their whole block is left out. A manager's picture falls back to a default one
 * if it is missing or can't be loaded.
 */
import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import type { ManagerTenureVO } from "@/api/market/managers";
import { Analytics } from "@/core/Analytics";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { tenurePeriod } from "../../managers/managerTexts";
import { openFundArchive } from "../../openFundArchive";
import { FundSection } from "../../sections/FundSection";
import { MoreLink } from "../../sections/MoreLink";

interface FundArchiveSectionProps {
  code: string;
  /**
   * `undefined` and an empty text are both shown as dashes, as with the fund's size.
   */
  createDate: string | undefined;
  fundScale: string | undefined;
  /**
   * The order matters, because a row passes its index in this list to the archive. An empty list
   * hides the block and its link.
   */
  managers: ManagerTenureVO[];
}

/** Shows when the fund was founded, how large it is and who manages it. */
export function FundArchiveSection({ code, createDate, fundScale, managers }: FundArchiveSectionProps) {
  // Only the heading reports this event. The manager rows and the link open the archive without
  // it.
  const open = () => {
    openFundArchive(code, "overview");
    Analytics.onEvent("FundDetailEntryFundArchiveClick", { code });
  };
  // The bottom padding is removed only if there are managers, because only then does a link end
  // the card.
  return (
    <FundSection style={managers.length > 0 && styles.withLink}>
      <Touchable label="基金档案" onPress={open} hitSlop={12} style={styles.head}>
        <Label role="heading" aria-level={2} size={15} weight="500" color={AppColors.textTitle}>
          基金档案
        </Label>
        <Picture name="static/images/chevronrightgray.png" size={14} color={AppColors.textSecondary} />
      </Touchable>
      <View style={styles.facts}>
        <Fact label="成立日期" value={createDate || "--"} />
        <Fact label="基金规模" value={fundScale || "--"} />
      </View>
      {managers.length > 0 && (
        <View style={styles.managers}>
          <Label size={12} color={AppColors.textBody}>
            基金经理
          </Label>
          {managers.map((tenure, index) => (
            <ManagerTenureRow
              key={tenure.manager?.id ?? tenure.takeUpDate}
              tenure={tenure}
              onPress={() => openFundArchive(code, "managers", index)}
            />
          ))}
          <MoreLink text="查看更多" onPress={() => openFundArchive(code, "managers")} style={styles.more} />
        </View>
      )}
    </FundSection>
  );
}

/**
 * Both facts take an equal share of the row, whatever the length of their values.
 */
function Fact({ label, value }: { label: string; value: string }) {
  return (
    <View style={styles.fact}>
      <Label size={12} color="#6D6D6D">
        {label}
      </Label>
      <Label size={15} font="DIN-Medium" color={AppColors.textTitle}>
        {value}
      </Label>
    </View>
  );
}

/**
 * One manager's time with the fund. The manager may be missing from the record, and the row then
 * shows dashes for the name and the default picture.
 */
function ManagerTenureRow({ tenure, onPress }: { tenure: ManagerTenureVO; onPress: () => void }) {
  const { manager, returnOnTenure, tenureDays } = tenure;
  // The percent sign and the brackets are added only to existing values, so that no lone sign is
  // left. A return of 12.5 and a tenure of 400 give "12.5% (400)", and without both the text is
  // "-- --".
  const result = returnOnTenure ? `${returnOnTenure}%` : "--";
  const days = tenureDays ? `(${tenureDays})` : "--";
  return (
    <Touchable onPress={onPress} style={styles.row}>
      <Avatar address={manager?.avatar} />
      <View style={styles.texts}>
        <Label size={15} weight="500" color={AppColors.textTitle}>
          {manager?.name || "--"}
        </Label>
        <Label size={12} color={AppColors.textSecondary}>
          {tenurePeriod(tenure)}
        </Label>
        <Label size={12}>{`任期回报：${result} ${days}`}</Label>
      </View>
    </Touchable>
  );
}

/** Uses `Image`, because Android can't draw a `RemoteImage` into the picture of the page that users can share. */
function Avatar({ address }: { address: string | undefined }) {
  // Set when the picture can't be loaded. The default picture then stays for as long as the row is
  // mounted.
  const [hasFailed, setHasFailed] = useState(false);
  // Without an address there is nothing to request, so the default picture is shown directly.
  if (!address || hasFailed) return <Picture name="static/images/default_avatar.png" size={48} style={styles.avatar} />;
  return <Image source={{ uri: address }} onError={() => setHasFailed(true)} style={styles.avatar} />;
}

/**
 * Used both above the managers and above the link, so that the two dividing lines look the same.
 */
const HAIRLINE = { borderTopWidth: 0.5, borderColor: "rgba(0, 0, 0, 0.1)" };

/**
 * A remote image has no size of its own before it is loaded, so the avatar needs a fixed width and
 * height. The radius is half of 48, which makes it round.
 */
const styles = StyleSheet.create({
  withLink: { paddingBottom: 0 },
  head: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  facts: { flexDirection: "row", marginTop: 15 },
  fact: { flex: 1, gap: 8 },
  managers: { marginTop: 15, paddingTop: 15, gap: 15, ...HAIRLINE },
  more: HAIRLINE,
  row: { flexDirection: "row", gap: 15 },
  avatar: { width: 48, height: 48, borderRadius: 24, backgroundColor: AppColors.pageBackground },
  texts: { flex: 1, gap: 4 },
});
