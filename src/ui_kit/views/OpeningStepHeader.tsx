/*
 * Draws the top of the account opening pages and, separately, their button for going back. The
 * header maps the fixed list of steps to a row and marks the one whose number equals `step`. It
 * keeps no state: the page says which step is current, and the page's `onPress` decides what going
 * back means.
 */
import { Fragment } from "react";
import { StyleSheet, View } from "react-native";
import { useScreen } from "../layout/screen";
import { pushPage } from "../navigation/navigation";
import { Picture } from "../pictures/Picture";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";
import { Touchable } from "./Touchable";

/**
 * `number` is compared with the `step` prop and also serves as the key. `as const` keeps the exact
 * values as types, from which `Step` derives its props. The third step is wider because its name
 * has six characters instead of four.
 */
const steps = [
  {
    number: 1,
    name: "实名认证",
    picture: "static/images/ta_step1.png",
    pale: "static/images/ta_step1_gray.png",
    width: 95,
  },
  {
    number: 2,
    name: "开通支付",
    picture: "static/images/ta_step2.png",
    pale: "static/images/ta_step2_gray.png",
    width: 95,
  },
  {
    number: 3,
    name: "设置交易密码",
    picture: "static/images/ta_step3.png",
    pale: "static/images/ta_step3_gray.png",
    width: 110,
  },
] as const;

/** The header of the pages for opening a fund account: the three steps, and a link to help. */
export function OpeningStepHeader({ step }: { step: 1 | 2 | 3 }) {
  // Only an equal number counts as current, so on page 3 the steps 1 and 2 are as pale as steps
  // still to come. A point stands before each step except the first, which makes two points for
  // three steps.
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <Label role="heading" size={24} weight="500" color={AppColors.textTitle} numberOfLines={1} style={styles.title}>
          3步实名认证
        </Label>
        <Touchable
          accessibilityRole="link"
          onPress={() => pushPage("HelpVideoListPage")}
          hitSlop={10}
          style={styles.help}
        >
          <Label size={13} color={AppColors.gold}>
            遇到问题
          </Label>
          <Picture name="static/images/chevronrightgray.png" size={12} color={AppColors.gold} />
        </Touchable>
      </View>
      <View style={styles.line}>
        {steps.map((shown) => (
          <Fragment key={shown.number}>
            {shown.number > 1 && (
              <View style={styles.between}>
                <Picture name="static/images/icon_ta_card_point.png" size={12} />
              </View>
            )}
            <Step {...shown} isCurrent={shown.number === step} />
          </Fragment>
        ))}
      </View>
    </View>
  );
}

/**
 * The current step differs in picture, text colour and background, and `aria-current` tells screen
 * readers the same.
 */
function Step({ name, picture, pale, width, isCurrent }: (typeof steps)[number] & { isCurrent: boolean }) {
  return (
    <View aria-current={isCurrent ? "step" : undefined} style={[styles.step, { width }, isCurrent && styles.current]}>
      <Picture name={isCurrent ? picture : pale} size={20} />
      <Label size={12} color={isCurrent ? AppColors.textPrimary : AppColors.textHint} numberOfLines={1}>
        {name}
      </Label>
    </View>
  );
}

/**
 * The button 返回, for a user who has resumed the opening of an account. The pages of earlier steps aren't open then, so
 * the back arrow would leave the account opening.
 */
export function PreviousStep({ onPress }: { onPress: () => void }) {
  // The box is 56 narrower than this width, for example 319 for 375. In a parent that centres its
  // children, the button thus starts at the left edge of the box, not in the middle.
  const { width } = useScreen();
  return (
    <View style={{ width: width - 56 }}>
      <Touchable label="返回上一步" onPress={onPress} style={styles.previous}>
        <Label size={15}>返回</Label>
      </Touchable>
    </View>
  );
}

/**
 * The steps want 95 + 95 + 110 = 300 and the gaps at least 6 each, 312 in all. A header 360 wide
 * has 328 inside its padding, so each gap gets 14. One 320 wide has only 288, and there
 * `flexShrink` lets the steps give up the missing 24.
 */
const styles = StyleSheet.create({
  header: { paddingTop: 20, paddingHorizontal: 16, gap: 10, backgroundColor: AppColors.white },
  line: { flexDirection: "row", alignItems: "center" },
  title: { flex: 1 },
  help: { height: 24, flexDirection: "row", alignItems: "center" },
  between: { flex: 1, minWidth: 6, alignItems: "center" },
  step: {
    height: 45,
    flexShrink: 1,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 2,
    borderRadius: 25,
  },
  previous: { height: 44, alignSelf: "flex-start", justifyContent: "center", paddingRight: 12 },
  current: { backgroundColor: AppColors.pageBackground },
});
