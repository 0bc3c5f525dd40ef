/*
 * Draws one page of the carousel: the managers, the reasons to buy, the fund and its button. The
 * card reports its content's height and the folding of the reasons to the carousel, which sets the
 * height of the pager from them. The button's text and action come from `fundActionOf`, based on
 * the fund and the shared reminders. A tap on the fund's name leads to its advertisement or to its
 * detail page.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { NewDevelopFundVO } from "@/api/market/newFunds";
import { Analytics } from "@/core/Analytics";
import { isNotEmptyString } from "@/core/text";
import { sized } from "@/ui_kit/layout/sized";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { FadingImage } from "@/ui_kit/pictures/FadingImage";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { ExpandableText } from "@/ui_kit/views/ExpandableText";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage } from "@/web/webPages";
import { FundLabels } from "../FundLabels";
import type { Reminders } from "../reminders";
import { fundActionOf } from "../subscription";

/**
 * Both callbacks feed the pager's height in `FundCarousel`. Unfolding raises the least height from
 * 400 to 460, and a content of 500 points raises it to 500 in either case.
 */
interface RecommendedFundCardProps {
  fund: NewDevelopFundVO;
  reminders: Reminders;
  onExpandedChanged: (isExpanded: boolean) => void;
  /** Called with the height that the card's content needs. */
  onHeight: (height: number) => void;
}

/** Shows a new fund with its managers, the reasons to buy it, and a button to do so. */
export function RecommendedFundCard({ fund, reminders, onExpandedChanged, onHeight }: RecommendedFundCardProps) {
  const { name, managerTitle, managerOutline, recommendOutline, outline, labels, managerAvatar } = fund;
  // The separators count towards the length that picks the font size. Four names of three
  // characters make 12 + 3 = 15, which is over 12, so they get size 15 instead of 20.
  const managers = (fund.managerItems ?? []).map(({ managerName }) => managerName).join("、");
  // The inner view is measured, not the card. The card stretches to the pager's height, so
  // measuring it would return the height already set and not the one that the content needs.
  return (
    <View style={styles.card}>
      <View onLayout={sized(({ height }) => onHeight(height))} style={styles.content}>
        <Label
          size={managers.length > 12 ? 15 : 20}
          weight="500"
          lineHeight={1.4}
          numberOfLines={2}
          style={styles.managers}
        >
          {managers}
        </Label>
        <Label size={11} lineHeight={1.4} color={AppColors.textBody} numberOfLines={4} style={styles.introduction}>
          {[managerTitle, managerOutline].filter(isNotEmptyString).join("\n")}
        </Label>
        <View style={styles.tag}>
          <Picture name="static/images/bg_text_red.png" behind="stretch" />
          <Label size={12} weight="500" color={AppColors.brandRed}>
            推荐理由
          </Label>
        </View>
        <View style={styles.reasons}>
          <ExpandableText
            size={12}
            lineHeight={1.5}
            color={AppColors.textBody}
            text={recommendOutline ?? ""}
            onExpandedChanged={onExpandedChanged}
          />
        </View>
        <View style={styles.divider} />
        <Touchable accessibilityRole="link" onPress={() => openFund(fund)} style={styles.name}>
          <Label size={16} weight="500" numberOfLines={2} style={styles.nameText}>
            {name}
          </Label>
          <Picture name="static/images/chevronrightgray.png" size={12} style={styles.arrow} />
        </Touchable>
        <Label size={11} lineHeight={1.5} color={AppColors.textSecondary}>
          {outline}
        </Label>
        <FundLabels labels={labels ?? []} size={12} style={styles.labels} />
        <ActionButton fund={fund} reminders={reminders} />
        <Label size={11} align="center">
          {subscriptionLine(fund)}
        </Label>
      </View>
      <FadingImage address={managerAvatar} placeholder="static/images/default_avatar.png" style={styles.avatar} />
    </View>
  );
}

/**
 * An observer of its own, so that a change in the reminders can redraw the button without the
 * whole card.
 */
const ActionButton = observer(function ActionButton({
  fund,
  reminders,
}: {
  fund: NewDevelopFundVO;
  reminders: Reminders;
}) {
  const { text, isDone, run } = fundActionOf(fund, reminders);
  // The event is sent for funds on sale only, as the same button otherwise deals with a fund that
  // can't be bought yet. It goes out before `run`.
  const press = () => {
    if (fund.onSell) Analytics.onEvent("NewFundBuyNowClick", { code: fund.code ?? "" });
    run();
  };
  // A finished action both disables the button and fades it to an opacity of 0.3.
  return (
    <Touchable disabled={isDone} onPress={press} hitSlop={4} style={[styles.button, isDone && styles.done]}>
      <Label size={15} weight="500" color={AppColors.white}>
        {text}
      </Label>
    </Touchable>
  );
});

/**
 * An advertisement takes precedence over the app's own page. Only the latter needs the code.
 */
function openFund({ code = "", advertUrl }: NewDevelopFundVO): void {
  if (isNotEmptyString(advertUrl)) openWebPage(advertUrl, "新发基金活动");
  else pushPage("NewFundDetailPage", { code });
}

/**
 * On sale, the line tells the fee and the deadline, for example "认购费率：1.2%  募集截止：2024.03.01".
 * Before that, it tells only the first day. The defaults stand in for missing values, not for
 * empty ones.
 */
function subscriptionLine({
  onSell,
  beforeDiscountRate = "--",
  deadline = "--",
  startSubscribeDate = "--",
}: NewDevelopFundVO) {
  return onSell ? `认购费率：${beforeDiscountRate}%  募集截止：${deadline}` : `认购开始日：${startSubscribeDate}`;
}

const AVATAR = 64;
/**
 * The avatar floats over the content, so the texts beside it keep 64 + 12 = 76 points free at the
 * right. Both the content's padding and the avatar's offset are 15, which leaves a gap of 12
 * between them.
 */
const BESIDE_AVATAR = AVATAR + 12;

/**
 * The least heights of `introduction` and `reasons` keep the parts below them from moving up when
 * a text is short.
 */
const styles = StyleSheet.create({
  card: { flex: 1, borderRadius: 8, backgroundColor: AppColors.white },
  content: { padding: 15 },
  managers: { paddingRight: BESIDE_AVATAR },
  introduction: { paddingRight: BESIDE_AVATAR, minHeight: 51, marginTop: 4 },
  tag: { alignSelf: "flex-start", width: 68, height: 20, marginTop: 8, alignItems: "center", justifyContent: "center" },
  reasons: { minHeight: 66, marginTop: 8 },
  divider: { height: 0.5, marginVertical: 12, backgroundColor: AppColors.shadow },
  name: { flexDirection: "row", alignItems: "center", gap: 4 },
  nameText: { flexShrink: 1 },
  arrow: { flexShrink: 0 },
  labels: { marginTop: 8 },
  button: {
    height: 36,
    marginTop: 18,
    marginBottom: 10,
    borderRadius: 36,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: AppColors.brandRed,
  },
  done: { opacity: 0.3 },
  avatar: { position: "absolute", top: 15, right: 15, width: AVATAR, height: AVATAR, borderRadius: AVATAR / 2 },
});
