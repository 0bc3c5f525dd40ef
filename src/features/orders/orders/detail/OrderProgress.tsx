import { REACHED, type TimelineVO } from "@/api/market/timeline";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { Timeline } from "@/ui_kit/views/Timeline";

/** The steps of an order, with the day or time of each. */
export function OrderProgress({ timeLine }: { timeLine: TimelineVO | undefined }) {
  const { eventPoints = [] } = timeLine ?? {};
  if (eventPoints.length === 0) return null;
  const steps = eventPoints.map(({ event, x, status }) => ({
    title: event,
    content: x,
    isReached: status === REACHED,
  }));
  return (
    <SectionCard>
      <Timeline steps={steps} />
    </SectionCard>
  );
}
