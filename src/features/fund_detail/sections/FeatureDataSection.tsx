import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { ProfitChanceVO } from "@/api/market/estimates";
import type { FundSpecialDataVO } from "@/api/market/fundDetail";
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { PageDots } from "@/ui_kit/views/Carousel";
import { Label } from "@/ui_kit/views/Label";
import { Pager } from "@/ui_kit/views/Pager";
import { Touchable } from "@/ui_kit/views/Touchable";
import { figureExplanations } from "../feature_data/figureExplanations";
import { FundSection } from "./FundSection";

interface FeatureDataSectionProps {
  fundName: string;
  /** The fund's special figures, such as its volatility. Contains at least one. */
  specialData: FundSpecialDataVO[];
  /** How often purchases of the fund were in profit. Empty until loaded, and without chances of 0 percent. */
  profitChances: ProfitChanceVO[];
  havingTradeAccountNum: string | undefined;
}

/** The first three special figures of a fund. A tap opens the page with all of them. */
export function FeatureDataSection(props: FeatureDataSectionProps) {
  const openAll = () => openFeatureData(props);
  const actions = (
    <View style={styles.actions}>
      <Touchable label="特色数据说明" onPress={explainFigures} hitSlop={HEAD_SLOP} style={styles.info}>
        <Picture name="static/images/ic_info.png" size={16} />
      </Touchable>
      <Touchable label="全部特色数据" onPress={openAll} hitSlop={HEAD_SLOP} style={styles.arrow}>
        <Picture name="static/images/chevronrightgray.png" size={12} />
      </Touchable>
    </View>
  );
  return (
    // Users can tap anywhere on the card. Screen readers find the arrow, which does the same.
    <Touchable accessible={false} accessibilityRole="none" tabIndex={-1} onPress={openAll}>
      <FundSection title="特色数据" action={actions}>
        <View style={styles.figures}>
          {props.specialData.slice(0, 3).map(({ key = "--", usValue = "--" }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the figures are always replaced together
            <View key={index} style={styles.figure}>
              <Label size={11} color={AppColors.textBody}>
                {key}
              </Label>
              <Label size={15} font="DIN-Bold">
                {usValue}
              </Label>
            </View>
          ))}
        </View>
      </FundSection>
    </Touchable>
  );
}

function openFeatureData({ fundName, specialData, profitChances, havingTradeAccountNum }: FeatureDataSectionProps) {
  pushPage("FeatureDataPage", {
    fundName,
    marketData: specialData.map(({ key = "--", usValue = "--" }) => ({ name: key, value: usValue })),
    userData: havingTradeAccountNum ? [{ name: "买入总人数", value: havingTradeAccountNum }] : [],
    profitChances: profitChances.map(({ name = "--", percent }) => ({ name, value: `${percent.toFixed(2)}%` })),
  });
}

function explainFigures(): void {
  showContentDialog(<Explanations />, { width: 300, leftText: "我知道了", singleColor: AppColors.brandRed });
}

function Explanations() {
  const [index, setIndex] = useState(0);
  return (
    <>
      <Pager
        count={figureExplanations.length}
        index={index}
        onIndexChange={setIndex}
        renderPage={(page) => <Label lineHeight={1.5}>{figureExplanations[page]}</Label>}
        style={styles.explanation}
      />
      <PageDots count={figureExplanations.length} index={index} color={AppColors.brandRed} otherColor="#D8D8D8" />
    </>
  );
}

const HEAD_SLOP = { top: 12, bottom: 12 };

const styles = StyleSheet.create({
  actions: { flex: 1, flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  info: { width: 44, paddingLeft: 6 },
  arrow: { width: 44, alignItems: "flex-end" },
  figures: { flexDirection: "row", justifyContent: "space-between" },
  figure: { gap: 4 },
  explanation: { height: 100 },
});
