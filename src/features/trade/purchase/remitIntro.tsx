/*
 * Builds a bottom sheet with a headline, three numbered steps joined by arrows, and a button. The
 * sheet is put together imperatively: it is created empty, the header and the content are added in
 * display order, and it is returned for the caller to show. Only the header's close button
 * dismisses it here, so a caller that passes `onConfirm` has to dismiss the sheet there.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { bottomSheet, SheetHeader } from "@/ui_kit/dialog/bottomSheet";
import type { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

const BLUE = "#3E5CD7";
/**
 * Without `as const`, `weight` would widen from "600" to `string` when the object is spread into a
 * Label. The style below has no such literal and does without it.
 */
const headline = { size: 24, weight: "600", lineHeight: 1.5, color: AppColors.textTitle } as const;
const explanation = { size: 13, lineHeight: 1.5, color: AppColors.textBody };

/**
 * Returns a sheet that introduces remittances. The caller has to show it. The button 确定 calls `onConfirm`, but doesn't
 * close the sheet.
 */
export function showRemitIntroDialog(onConfirm?: () => void): DialogBuilder {
  // Created before its contents, because the header's close handler refers to it.
  const dialog = bottomSheet();
  dialog.add(<SheetHeader onClose={() => dialog.dismiss()} />);
  // The first headline nests its blue word, so that it flows with the text around it. The second
  // is a row of separate labels, which gives the middle one a box of its own for the coloured
  // band.
  dialog.add(
    <View style={styles.content}>
      <Label {...headline}>
        使用
        <Label {...headline} color={BLUE}>
          汇款
        </Label>
        服务
      </Label>
      <View style={styles.line}>
        <Label {...headline}>基金买入“</Label>
        <Label {...headline} color={BLUE} style={styles.band}>
          不受限
        </Label>
        <Label {...headline}>”</Label>
      </View>
      <View style={styles.steps}>
        <Picture name="static/images/bg_remit_dialog.png" behind="stretch" />
        <Step number="01">
          <Label {...explanation}>用您所绑定的任意银行卡</Label>
        </Step>
        <Arrow />
        <Step number="02">
          <Label {...explanation}>
            通过
            <Label {...explanation} color={BLUE}>
              网银或银行
            </Label>
            向我司账户转账
          </Label>
        </Step>
        <Arrow />
        <Step number="03">
          <Label {...explanation}>资金到账后确认申请成功</Label>
        </Step>
      </View>
      <Touchable onPress={onConfirm} style={styles.button}>
        <Label size={16} weight="500" color={AppColors.white}>
          确定
        </Label>
      </Touchable>
      <ScreenFoot least={30} />
    </View>,
  );
  return dialog;
}

/**
 * Takes an equal share of the row's width through `flex: 1`, whatever the length of its text, so a
 * long explanation wraps instead of pushing the arrows aside.
 */
function Step({ number, children }: { number: string; children: ReactNode }) {
  return (
    <View style={styles.step}>
      <Label size={20} font="DIN-Bold">
        {number}
      </Label>
      {children}
    </View>
  );
}

/**
 * Takes 21 + 2 × 11 = 43 of the row's width. On a sheet 360 wide, the paddings (2 × 16 and 2 × 12)
 * and two arrows leave 360 - 56 - 86 = 218, so about 73 for each step.
 */
function Arrow() {
  return <Picture name="static/images/ic_remit_arrow.png" size={{ width: 21, height: 10 }} style={styles.arrow} />;
}

const styles = StyleSheet.create({
  content: { alignSelf: "stretch", paddingHorizontal: 16 },
  line: { flexDirection: "row" },
  band: gradient("linear-gradient(to right, rgba(114, 149, 237, 0.3), rgba(114, 149, 237, 0))"),
  steps: { flexDirection: "row", marginTop: 20, paddingHorizontal: 12, paddingTop: 15, paddingBottom: 20 },
  step: { flex: 1, gap: 5 },
  arrow: { marginHorizontal: 11, marginTop: 40 },
  button: {
    height: 40,
    marginTop: 70,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 4,
    backgroundColor: AppColors.brandRed,
  },
});
