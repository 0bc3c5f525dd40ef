/*
 * Turns the tab's state into the list of sections below the banners, or into placeholders while
 * there is no configuration to show. It is an observer, so it renders again when a value that it
 * has read from the state changes.
 */
import { observer } from "mobx-react-lite";
import { AboutCard } from "./AboutCard";
import { AdSlotCard } from "./AdSlotCard";
import { BenefitsSection } from "./BenefitsSection";
import { NewsSection } from "./NewsSection";
import { QuickEntryGrid } from "./QuickEntryGrid";
import { SectionsToCome } from "./SectionsToCome";
import type { TrendsMainTabState } from "./TrendsMainTabState";

/** The sections of the first tab below the banners. */
export const TabSections = observer(function TabSections({ state }: { state: TrendsMainTabState }) {
  const { quickEntries, configured, news, isWaiting } = state;
  const { adSlots } = configured;
  // `isBare` ends when the configuration is read, even if that brings nothing. The sections must
  // therefore cope with empty lists, as `QuickEntryGrid` does.
  if (state.isBare) return <SectionsToCome />;
  return (
    <>
      <QuickEntryGrid entries={quickEntries.list} perRow={quickEntries.perRow} />
      {adSlots.length > 0 && <AdSlotCard items={adSlots} />}
      <NewsSection articles={news} isWaiting={isWaiting} />
      <BenefitsSection />
      <AboutCard />
    </>
  );
});
