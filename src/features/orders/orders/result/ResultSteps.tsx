import { StyleSheet, View } from "react-native";
import { REACHED, type TimelinePointVO, type TimelineVO } from "@/api/market/timeline";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";

/** The steps of a submitted trade, from top to bottom. */
export function ResultSteps({ timeLine }: { timeLine: TimelineVO | undefined }) {
  const { eventPoints = [] } = timeLine ?? {};
  if (eventPoints.length === 0) return null;
  return (
    <SectionCard style={styles.card}>
      {eventPoints.map((point, index) => (
        <Step
          // biome-ignore lint/suspicious/noArrayIndexKey: the steps are always replaced together
          key={index}
          point={point}
          isFirst={index === 0}
          isLast={index === eventPoints.length - 1}
        />
      ))}
    </SectionCard>
  );
}

function Step({ point, isFirst, isLast }: { point: TimelinePointVO; isFirst: boolean; isLast: boolean }) {
  const { event, x, status } = point;
  const isReached = status === REACHED;
  const color = { backgroundColor: isReached ? AppColors.brandRed : "#EFEFEF" };
  return (
    <View accessible style={styles.step}>
      <View style={[styles.line, isFirst && styles.fromDot, isLast && styles.toDot, color]} />
      <View style={styles.ring}>
        <View style={[styles.dot, color]} />
      </View>
      <Label weight="500" style={!isReached && styles.ahead}>
        {event}
      </Label>
      <Label size={12} color={AppColors.textSecondary}>
        {x}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 20, paddingBottom: 5 },
  step: { minHeight: 50, paddingLeft: 30, paddingBottom: 12, gap: 2 },
  ahead: { opacity: 0.3 },
  line: { position: "absolute", left: 6, top: 0, bottom: 0, width: 2 },
  fromDot: { top: 5 },
  toDot: { bottom: undefined, height: 9 },
  ring: { position: "absolute", left: 0, top: 2, padding: 2, borderRadius: 7, backgroundColor: AppColors.white },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
