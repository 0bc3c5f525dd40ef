import { SectionCard, type SectionCardProps } from "@/ui_kit/views/SectionCard";

/** The card of each section on a fund's page. */
export function FundSection(props: SectionCardProps) {
  return <SectionCard titleSize={15} radius={5} {...props} />;
}
