import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { TargetFundVO } from "@/api/trade/redemption";
import { ChangeLabel } from "@/ui_kit/format/ChangeLabel";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { useScreen } from "@/ui_kit/layout/screen";
import { LongList } from "@/ui_kit/lists/LongList";
import { ScrollEdge } from "@/ui_kit/lists/ScrollEdge";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface TargetFundListProps {
  funds: TargetFundVO[];
  onChoose: (fund: TargetFundVO) => void;
}

/** The funds of one tab, each with the button 转入. */
export function TargetFundList({ funds, onChoose }: TargetFundListProps) {
  const { bottom } = useSafeAreaInsets();
  if (funds.length === 0) return <EmptyText text="暂无可选目标基金" color={AppColors.pageBackground} />;
  return (
    <ScrollEdge>
      {(onScroll) => (
        <LongList
          data={funds}
          renderItem={({ item, index }) => (
            <TargetFundRow fund={item} isLast={index === funds.length - 1} onChoose={() => onChoose(item)} />
          )}
          estimatedItemSize={ROW_HEIGHT}
          ListHeaderComponent={<Header />}
          contentContainerStyle={{ paddingTop: 12, paddingBottom: bottom + 12 }}
          showsVerticalScrollIndicator={false}
          onScroll={onScroll}
          style={styles.list}
        />
      )}
    </ScrollEdge>
  );
}

function Header() {
  const titles = { 名称: styles.wide, 近一年涨跌幅: styles.change, 操作: styles.narrow };
  return (
    <View style={[styles.row, styles.header]}>
      {Object.entries(titles).map(([title, style]) => (
        <View key={title} style={style}>
          <Label size={12} color={AppColors.textSecondary}>
            {title}
          </Label>
        </View>
      ))}
    </View>
  );
}

interface TargetFundRowProps {
  fund: TargetFundVO;
  isLast: boolean;
  onChoose: () => void;
}

function TargetFundRow({ fund, isLast, onChoose }: TargetFundRowProps) {
  const { name = "--", code, yearChange } = fund;
  const { width } = useScreen();
  const lettersInLine = Math.floor(((width - AROUND - CHANGE) * (2 / 3)) / NAME_SIZE);
  return (
    <View style={[styles.row, styles.fund, isLast && styles.last]}>
      <View style={styles.wide}>
        <Label size={NAME_SIZE} numberOfLines={2} aria-label={name}>
          {/* One character less than two lines hold, because the first line may end early. */}
          {TextFormat.fundWithin(2 * lettersInLine - 1, name)}
        </Label>
        <Label size={12} font="DIN-Regular" color={AppColors.textSecondary}>
          {code}
        </Label>
      </View>
      <View style={styles.change}>
        <ChangeLabel value={yearChange} />
      </View>
      <View style={styles.narrow}>
        <Touchable label={`转入${name}`} onPress={onChoose} hitSlop={10} style={styles.button}>
          <Label size={12} color={AppColors.brandRed}>
            转入
          </Label>
        </Touchable>
      </View>
    </View>
  );
}

const ROW_HEIGHT = 76;
const NAME_SIZE = 14;
const [MARGIN, PADDING] = [16, 15];
/** In points. The space at the left and right of a row, added up. */
const AROUND = 2 * (MARGIN + PADDING);
/** In points. The width of the column 近一年涨跌幅. */
const CHANGE = 74;

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: {
    marginHorizontal: MARGIN,
    paddingHorizontal: PADDING,
    flexDirection: "row",
    alignItems: "center",
    backgroundColor: AppColors.white,
  },
  header: { height: 45, borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  fund: { height: ROW_HEIGHT, borderBottomWidth: 0.5, borderColor: AppColors.divider },
  last: { borderBottomWidth: 0, borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
  wide: { flex: 2, gap: 4 },
  narrow: { flex: 1, alignItems: "flex-end" },
  change: { width: CHANGE, alignItems: "flex-end" },
  button: {
    width: 54,
    height: 24,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderColor: AppColors.brandRed,
    borderRadius: 12,
  },
});
