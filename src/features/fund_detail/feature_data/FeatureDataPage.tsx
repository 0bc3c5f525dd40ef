/*
 * Lists a fund's figures in up to three sections, taken entirely from the page's arguments. One
 * component draws the rows of every section. Only the market figures are given explanations, which
 * are matched by position, and a tap on a row's info button opens the matching text in a dialog.
 * The other two sections disappear together with their headings if their lists are empty.
 */
import { StyleSheet, View } from "react-native";
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageArguments, PageProps } from "@/ui_kit/navigation/pages";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { figureExplanations } from "./figureExplanations";

/** The explanations of the figures, in the order of the figures. The first figure, the day's change, needs none. */
const explanations = [undefined, ...figureExplanations];

const CHANCE_NOTE =
  "依据历史数据回测近3年内任意时点买入该产品,持有对应时间段的盈利比例。该概率不代表未来表现，数据不构成投资建议。";

/** A fund's special figures, such as its volatility and the number of its buyers. */
export function FeatureDataPage({ args }: PageProps<"FeatureDataPage">) {
  // The lengths of userData and profitChances are read without a fallback, so whoever opens the
  // page must pass arrays, empty ones if there is nothing to show. The title shrinks from 16 to 14
  // when the name is longer than 16 characters.
  const { fundName, marketData, userData, profitChances } = args;
  return (
    <View style={styles.page}>
      <AppBar title={`${fundName}特色数据`} titleStyle={{ fontSize: fundName.length > 16 ? 14 : 16 }} />
      <EdgedScrollView contentContainerStyle={styles.content}>
        <Heading text="行情数据" />
        <Figures items={marketData} explanations={explanations} />
        {userData.length > 0 && (
          <>
            <Heading text="用户数据" />
            <Figures items={userData} />
          </>
        )}
        {profitChances.length > 0 && (
          <>
            <Heading text="历史盈利概率" />
            <Label size={12} lineHeight={1.5} color={AppColors.textSecondary} style={styles.note}>
              {CHANCE_NOTE}
            </Label>
            <Figures items={profitChances} color={AppColors.brandRed} />
          </>
        )}
        <ScreenFoot />
      </EdgedScrollView>
    </View>
  );
}

function Heading({ text }: { text: string }) {
  return (
    <Label role="heading" aria-level={2} size={16} weight="500" color={AppColors.textTitle} style={styles.heading}>
      {text}
    </Label>
  );
}

interface FiguresProps {
  /**
   * The type of the market list serves all three lists, so they have to share its shape.
   */
  items: PageArguments<"FeatureDataPage">["marketData"];
  color?: string;
  /**
   * Matched to items by index, so both must be in the same order. An undefined or missing entry
   * leaves its row without an info button.
   */
  explanations?: (string | undefined)[];
}

/**
 * With four market figures, index 0 finds undefined and gets no button, while indexes 1 to 3 find
 * their texts. A fifth figure would get no button, since the texts end there. The divider goes
 * below each row except the last, here indexes 0 to 2.
 */
function Figures({ items, color, explanations: texts = [] }: FiguresProps) {
  return items.map(({ name, value }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two figures may have the same name
    <View key={index} style={[styles.row, index < items.length - 1 && styles.divided]}>
      <Label color={AppColors.textBody}>{name}</Label>
      {texts[index] && (
        <Touchable label={`${name}说明`} onPress={() => explain(texts[index])} style={styles.info}>
          <Picture name="static/images/ic_info.png" size={16} />
        </Touchable>
      )}
      <Label font="DIN-Medium" color={color} align="right" style={styles.value}>
        {value}
      </Label>
    </View>
  ));
}

/**
 * Accepts undefined because the press handler looks the text up again by index, where the type
 * checker no longer relies on the test made around the button.
 */
function explain(text: string | undefined): void {
  showContentDialog(<Label lineHeight={1.5}>{text}</Label>, {
    width: 300,
    leftText: "我知道了",
    singleColor: AppColors.brandRed,
  });
}

/**
 * The info button measures 44 by 44 around a picture of 16, which makes it easy to hit and still
 * fits the row's minimum height of 48.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { paddingHorizontal: 16, paddingBottom: 30 },
  heading: { paddingTop: 20, paddingBottom: 6 },
  note: { marginVertical: 6, padding: 10, borderRadius: 4, backgroundColor: AppColors.pageBackground },
  row: { flexDirection: "row", alignItems: "center", minHeight: 48 },
  divided: { borderBottomWidth: 0.5, borderColor: AppColors.shadow },
  info: { width: 44, height: 44, paddingLeft: 6, justifyContent: "center" },
  value: { flex: 1 },
});
