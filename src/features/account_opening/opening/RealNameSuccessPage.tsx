/*
 * Ends the opening of a fund account and sends the user on, either to the risk test or out of the
 * process. Every way out that this page handles itself runs through `leave`, which prefers the
 * `onDone` callback and falls back to `HomePage`. Whether the risk test is finished is read from
 * the session store, once when the page opens and again when it is uncovered.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Analytics } from "@/core/Analytics";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { pushPage, resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { OpeningDone } from "./arguments";

/** Says that the fund account is open, and offers the risk test, without which the user can't trade yet. */
export function RealNameSuccessPage({ args, page }: PageProps<"RealNameSuccessPage">) {
  const { top } = useSafeAreaInsets();
  const onDone = args?.onDone;
  // Going back leaves the whole process, because the steps beneath this page are completed.
  useEffect(
    () =>
      page.onBack(() => {
        leave(onDone);
        return true;
      }),
    [page, onDone],
  );
  // The function itself is passed, so React calls it on the first render only. The value remains
  // that of the moment when the page opened.
  const [wasAssessed] = useState(isAssessed);
  // Leaves this page when the user comes back to it with a finished risk test, as they do after repeating the test
  // (重新测评).
  useEffect(
    () =>
      page.onUncovered(() => {
        // A user who was assessed before the page opened stays here on return, because nothing has
        // changed for them.
        if (!wasAssessed && isAssessed()) leave(onDone, true);
      }),
    [page, onDone, wasAssessed],
  );
  const assessRisk = () => {
    Analytics.onEvent("RiskAssessClick");
    // Hands `onDone` on, so that the questionnaire can decide where the user goes without
    // returning here.
    pushPage("RiskQuestionnairePage", { backToHome: true, onDone });
  };
  const lookAround = () => {
    Analytics.onEvent("LookAroundClick");
    leave(onDone);
  };
  return (
    <View style={[styles.page, { paddingTop: top + 80 }]}>
      <Picture name="static/images/ic_ta_success_red.png" size={{ width: 120, height: 110 }} />
      <Label role="heading" size={20} weight="500" color={AppColors.textTitle} lineHeight={1.5} style={styles.title}>
        恭喜您实名认证成功
      </Label>
      <Label size={16} weight="500" color={AppColors.textBody} lineHeight={1.5} style={styles.rest}>
        还差一步就能进行交易啦~
      </Label>
      {args?.passwordNote && (
        <Label color={AppColors.orange} align="center" lineHeight={1.5} style={styles.note}>
          {args.passwordNote}
        </Label>
      )}
      <GradientButton text="开始测评" radius={22} enabled onPress={assessRisk} style={styles.assess} />
      <Touchable onPress={lookAround} style={styles.lookAround}>
        <Label size={16} color={AppColors.brandRed}>
          随便逛逛
        </Label>
      </Touchable>
    </View>
  );
}

/**
 * A missing user, client record or risk ability all count as not assessed.
 */
const isAssessed = () => isNotEmptyString(sessionStore.user?.clientInfo?.riskAbility);

/**
 * `isReady` defaults to false, which suits going back and looking around. It only reaches
 * `onDone`; `HomePage` gets the same arguments either way.
 */
function leave(onDone: OpeningDone | undefined, isReady = false): void {
  if (onDone) onDone(isReady);
  else resetToPage("HomePage", { openStatus: "success" });
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", backgroundColor: AppColors.white },
  title: { marginTop: 20 },
  rest: { marginTop: 5 },
  note: { marginTop: 20, marginHorizontal: 25 },
  assess: { alignSelf: "stretch", marginTop: 40, marginHorizontal: 16, marginBottom: 10 },
  lookAround: { width: 120, height: 45, alignItems: "center", justifyContent: "center" },
});
