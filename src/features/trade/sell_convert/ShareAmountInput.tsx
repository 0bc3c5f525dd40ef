import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { AmountInput } from "@/ui_kit/forms/AmountInput";
import { ClearButton } from "@/ui_kit/forms/ClearButton";
import { Line } from "@/ui_kit/forms/Line";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Touchable } from "@/ui_kit/views/Touchable";
import { RulesLink } from "../common/RulesLink";
import { ALL, type ShareEntry, type Shortcut, shortcuts } from "./ShareEntry";

interface ShareAmountInputProps {
  label: string;
  entry: ShareEntry;
  onOpenRules: () => void;
  /** The hint below the number of shares. */
  children: ReactNode;
}

/** In shares. If the user can sell fewer, there is only the shortcut 全部, and not 1/3 and 1/2. */
const WORTH_DIVIDING = 100;

/** The card for the number of shares. */
export const ShareAmountInput = observer(function ShareAmountInput(props: ShareAmountInputProps) {
  const { label, entry, onOpenRules, children } = props;
  const { field, usable } = entry;
  const offersParts = usable.gte(WORTH_DIVIDING);
  return (
    <SectionCard title={label} action={<RulesLink onPress={onOpenRules} />} style={styles.card}>
      <View style={styles.input}>
        <View style={styles.digits}>
          <AmountInput
            field={field}
            placeholder={`最多可卖${TextFormat.thousands(usable.toNumber())}份`}
            label={label}
          />
        </View>
        {offersParts ? <ClearButton field={field} /> : <ShortcutPill entry={entry} shortcut={ALL} />}
      </View>
      <Line height={0.5} color={AppColors.divider} />
      {offersParts && (
        <View style={styles.shortcuts}>
          {shortcuts.map((shortcut) => (
            <ShortcutPill key={shortcut.title} entry={entry} shortcut={shortcut} />
          ))}
        </View>
      )}
      <View style={styles.hint}>{children}</View>
    </SectionCard>
  );
});

const ShortcutPill = observer(function ShortcutPill({ entry, shortcut }: { entry: ShareEntry; shortcut: Shortcut }) {
  const isChosen = entry.shortcut === shortcut;
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={() => entry.fill(shortcut)}
      hitSlop={10}
      style={[styles.pill, isChosen && styles.chosen]}
    >
      <Label size={12} color={isChosen ? AppColors.brandRed : AppColors.textSecondary}>
        {shortcut.title}
      </Label>
    </Touchable>
  );
});

/** Shows what is wrong with the number of shares, or when the order is confirmed. */
export function ShareHint({ obstacle, rule }: { obstacle: string | undefined; rule: string }) {
  return (
    <Label
      size={11}
      lineHeight={1.5}
      color={obstacle ? AppColors.brandRed : AppColors.textBody}
      role={obstacle ? "alert" : undefined}
    >
      {obstacle ?? rule}
    </Label>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 0 },
  input: { flexDirection: "row", alignItems: "center", gap: 8, paddingBottom: 4 },
  digits: { flex: 1 },
  shortcuts: { flexDirection: "row", gap: 12, marginTop: 12 },
  pill: {
    width: 67,
    height: 24,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: "#D8D8D8",
    borderRadius: 12,
  },
  chosen: { borderColor: AppColors.brandRed },
  // High enough for two lines, so that nothing moves while the user types.
  hint: {
    minHeight: 50,
    marginTop: 12,
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderRadius: 4,
    backgroundColor: "#F8F8F8",
  },
});
