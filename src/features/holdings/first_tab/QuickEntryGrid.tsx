/*
 * Lays the quick entries out as a wrapping grid of equally large cells, each with an icon, a name
 * on one line and, if the entry has one, a badge picture. The grid derives one cell size from the
 * number of entries and the width of the phone, and each entry fills its cell. A press hands the
 * whole entry to `openQuickEntry`.
 */
import { StyleSheet, View } from "react-native";
import type { ConfigTabVO } from "@/api/user/configuration";
import { phoneWidth, scaled } from "@/ui_kit/layout/screen";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openQuickEntry } from "./quickEntryActions";

/** The quick entries below the banners. */
export function QuickEntryGrid({ entries, perRow }: { entries: ConfigTabVO[]; perRow: number }) {
  // Besides drawing nothing, this keeps `columns` from being 0 in the divisions below.
  if (entries.length === 0) return null;
  // Fewer entries than fit in a row share the full width: 3 entries with `perRow` 5 give 3
  // columns.
  const columns = Math.min(perRow, entries.length);
  const shape = entries.length > perRow ? 1.3 : 1;
  // The 32 is the grid's horizontal padding, 16 on both sides. On a phone 392 wide, 5 entries at 5
  // per row are square cells of 72. With 10 entries, `shape` is 1.3 and the cells are about 55
  // high, so that two rows take less room.
  const size = { width: `${100 / columns}%`, height: (phoneWidth() - 32) / columns / shape } as const;
  return (
    <View style={styles.grid}>
      {entries.map((entry, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the configuration may name an entry twice
        <View key={index} style={size}>
          <QuickEntry entry={entry} />
        </View>
      ))}
    </View>
  );
}

/**
 * Names of one or two characters get the larger text size. The default for `tabName` lets its
 * length be read when the configuration gives no name.
 */
function QuickEntry({ entry }: { entry: ConfigTabVO }) {
  const { tabName = "", tabImage, tabsubscript } = entry;
  return (
    <Touchable onPress={() => openQuickEntry(entry)} style={styles.entry}>
      <RemoteImage address={tabImage} style={{ width: scaled(28), height: scaled(28) }} />
      <Label size={scaled(tabName.length < 3 ? 12 : 10)} color={AppColors.textBody} numberOfLines={1}>
        {tabName}
      </Label>
      {tabsubscript ? (
        <RemoteImage
          address={tabsubscript}
          fit="contain"
          style={[styles.badge, { width: scaled(30), height: scaled(14) }]}
        />
      ) : null}
    </Touchable>
  );
}

/**
 * The badge is positioned absolutely, so it overlaps the icon's upper right and doesn't shift the
 * icon or the name.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: "row",
    flexWrap: "wrap",
    paddingHorizontal: 16,
    paddingTop: 6,
    ...gradient(`linear-gradient(${AppColors.white} 30%, ${AppColors.pageBackground} 80%)`),
  },
  entry: { flex: 1, alignItems: "center", justifyContent: "center", gap: 6 },
  badge: { position: "absolute", top: 0, left: "56%" },
});
