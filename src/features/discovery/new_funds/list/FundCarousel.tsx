import { useState } from "react";
import { View } from "react-native";
import type { NewDevelopFundVO } from "@/api/market/newFunds";
import { Pager } from "@/ui_kit/views/Pager";
import type { Reminders } from "../reminders";
import { RecommendedFundCard } from "./RecommendedFundCard";
import { TitlePicture } from "./TitlePicture";

const HEIGHT = 400;
/** The least height of the cards while the text with the reasons to buy a fund is unfolded. */
const EXPANDED = 460;

/** Shows new funds as cards, which the user swipes sideways. */
export function FundCarousel({ funds, reminders }: { funds: NewDevelopFundVO[]; reminders: Reminders }) {
  const [index, setIndex] = useState(0);
  const [isExpanded, setIsExpanded] = useState(false);
  /** The height that each card needs, by the card's index. */
  const [heights, setHeights] = useState<Record<number, number>>({});
  const tallest = Math.max(...funds.map((_, at) => heights[at] ?? 0));
  return (
    <View>
      <TitlePicture name="static/images/front_new_develop.png" height={178} visibleHeight={102} />
      <Pager
        count={funds.length}
        // After a reload there may be fewer funds.
        index={Math.min(index, funds.length - 1)}
        onIndexChange={setIndex}
        pageWidth={0.9}
        renderPage={(at) => (
          <RecommendedFundCard
            fund={funds[at] as NewDevelopFundVO}
            reminders={reminders}
            onExpandedChanged={setIsExpanded}
            onHeight={(height) => setHeights((others) => ({ ...others, [at]: height }))}
          />
        )}
        style={{ height: Math.max(isExpanded ? EXPANDED : HEIGHT, tallest) }}
      />
    </View>
  );
}
