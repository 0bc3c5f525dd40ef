/*
 * Renders the state of `DividendMethodPageState` and passes presses back to it. The upper part
 * shows the methods that the server reports for the payment methods, the lower part the choice for
 * a change. `choice` decides which option is marked, and `notice` both opens the box at the top
 * and blocks the button. Confirmation, password and sending are left to the state.
 */
import { observer } from "mobx-react-lite";
import { Easing, StyleSheet, View } from "react-native";
import { type DividendItemVO, DividendType } from "@/api/trade/dividends";
import { Line } from "@/ui_kit/forms/Line";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { type Movement, SlidingBox } from "@/ui_kit/views/SlidingBox";
import { Touchable } from "@/ui_kit/views/Touchable";
import { DividendMethodPageState } from "./DividendMethodPageState";

/**
 * In the order on the screen. The cash option is called the default, and `currentMethod` agrees:
 * it falls back to cash for a code that it doesn't know.
 */
const options = [
  { type: DividendType.cash, title: "现金分红（默认）", explanation: "分红所得资金将于红利发放日到账买入银行" },
  {
    type: DividendType.reinvested,
    title: "红利再投资",
    explanation: "红利所得的资金直接用于购买该基金，将分红转为持有基金份额",
  },
];

/** Shows whether the dividends of a held fund are paid out or reinvested, and lets the user change that. */
export const DividendMethodPage = observer(function DividendMethodPage({
  args,
  page,
}: PageProps<"DividendMethodPage">) {
  // The state binds its methods itself (`autoBind`), so `state.submit` can be passed on below
  // without a wrapper.
  const state = usePageState(() => new DividendMethodPageState(page, args));
  const { info, notice, choice } = state;
  // The options stand outside `LoadedContent`, so they can be used while the current methods load
  // or after that has failed. `submit` then loads them first. If the fund allows no change, the
  // options still react, because `mark` answers with a toast, whereas the button is disabled. The
  // notice is compared with `undefined` rather than tested for truth, since a change in progress
  // may come without a text and must block the button too.
  return (
    <View style={styles.page}>
      <AppBar title="分红方式" />
      <EdgedScrollView>
        <SlidingBox isOpen={notice !== undefined} movement={movement}>
          <Notice text={notice} />
        </SlidingBox>
        <View style={styles.content}>
          <Label size={12} color={AppColors.textSecondary}>
            现有分红方式
          </Label>
          <LoadedContent loader={info} waiting={<CurrentMethods items={awaited} />}>
            {({ dividends }) => <CurrentMethods items={dividends} />}
          </LoadedContent>
          <Label role="heading" size={16} weight="500" color={AppColors.textTitle} style={styles.heading}>
            修改分红方式
          </Label>
          <View role="radiogroup">
            {options.map(({ type, ...option }) => (
              <Option key={type} {...option} isChosen={type === choice} onPress={() => state.mark(type)} />
            ))}
          </View>
          <GradientButton
            text={args.modifiable ? "确认修改" : "暂不可改"}
            enabled={args.modifiable && notice === undefined}
            onPress={state.submit}
            style={styles.button}
          />
          <Label size={11} color={AppColors.textSecondary}>
            分红方式修改后，将在所有支付方式下生效
          </Label>
        </View>
        <ScreenFoot />
      </EdgedScrollView>
    </View>
  );
});

const movement: Movement = { duration: 250, easing: Easing.out(Easing.cubic) };

/**
 * The text is `undefined` while the box is closed. The type allows this because the notice is
 * rendered in either case and `SlidingBox` is told separately whether it is open.
 */
function Notice({ text }: { text: string | undefined }) {
  return (
    <View style={styles.notice}>
      <Picture name="static/images/ic_dividend_notify.png" size={16} />
      <Label size={12} lineHeight={1.4} color={AppColors.orange} style={styles.grow}>
        {text}
      </Label>
    </View>
  );
}

/** A placeholder with one row, because most users have only used one payment method. */
const awaited: DividendItemVO[] = [{ payType: "--", status: 1 }];

/**
 * The default covers a reply without a list of dividends.
 */
function CurrentMethods({ items = [] }: { items?: DividendItemVO[] }) {
  // Without this, an empty list would leave a bare frame.
  if (items.length === 0) return null;
  // One payment method can occur with several trade accounts, so the key joins both. Lines are
  // drawn above every row but the first, which keeps them between the rows. A status of 0 or a
  // missing one turns the text orange. The placeholder has status 1 but no content, so its right
  // side stays blank.
  return (
    <View style={styles.methods}>
      {items.map(({ tradeAccount, payType = "", statusContent, status }, index) => (
        <View key={`${tradeAccount} ${payType}`}>
          {index > 0 && <Line color={AppColors.divider} height={0.5} />}
          <View style={styles.method}>
            <Label size={12} color={AppColors.textSecondary} style={styles.grow}>
              支付方式：{payType}
            </Label>
            <Label color={status ? "#212223" : AppColors.orange}>{statusContent}</Label>
          </View>
        </View>
      ))}
    </View>
  );
}

interface OptionProps {
  title: string;
  explanation: string;
  isChosen: boolean;
  onPress: () => void;
}

/**
 * The whole row is the radio button, not just the picture. `aria-checked` tells screen readers
 * what the picture shows.
 */
function Option({ title, explanation, isChosen, onPress }: OptionProps) {
  return (
    <Touchable accessibilityRole="radio" aria-checked={isChosen} onPress={onPress} style={styles.option}>
      <View style={styles.texts}>
        <Label size={15}>{title}</Label>
        <Label size={12} lineHeight={1.4} color={AppColors.textHint} numberOfLines={3}>
          {explanation}
        </Label>
      </View>
      <Picture name={isChosen ? "static/images/dividend_check.png" : "static/images/dividend_uncheck.png"} size={20} />
    </Touchable>
  );
}

/**
 * `grow` gives the text the width that its neighbour leaves, in the notice as in the rows of
 * methods. A long text therefore wraps instead of pushing the status out.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { paddingHorizontal: 16, paddingTop: 20, paddingBottom: 30 },
  grow: { flex: 1 },
  notice: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: AppColors.paleOrange,
  },
  methods: { marginTop: 12, borderWidth: 0.5, borderColor: AppColors.divider, borderRadius: 4 },
  method: { minHeight: 46, flexDirection: "row", alignItems: "center", gap: 8, paddingHorizontal: 12 },
  heading: { marginTop: 30, marginBottom: 4 },
  option: {
    flexDirection: "row",
    alignItems: "center",
    gap: 24,
    paddingVertical: 14,
    borderBottomWidth: 0.5,
    borderBottomColor: AppColors.shadow,
  },
  texts: { flex: 1, gap: 2 },
  button: { marginTop: 32, marginBottom: 12 },
});
