import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { CardSideRow } from "./CardSideRow";
import type { IdCardCapture } from "./IdCardCapture";

interface IdCardFormProps {
  heading: ReactNode;
  card: IdCardCapture;
  /** The mobile number of the card's owner, which the page shows. */
  mobile: string | undefined;
  onNext: () => void;
}

/** Asks for both sides of the identity card. */
export const IdCardForm = observer(function IdCardForm({ heading, card, mobile, onNext }: IdCardFormProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <AppBar title="" />
      <ScrollView contentContainerStyle={{ paddingBottom: bottom + 32 }}>
        {heading}
        <View style={styles.content}>
          <View style={styles.first}>
            <Label size={12} color={AppColors.gold} lineHeight={1.5} style={styles.purpose}>
              {`请上传${InputRules.maskMiddle(mobile) || "本人"}的身份证实物或照片拍摄\n照片仅用作身份验证，请放心上传`}
            </Label>
            <CardSideRow card={card} side="1" />
          </View>
          <CardSideRow card={card} side="2" />
          <Advice />
          <GradientButton text="下一步" radius={22} enabled={card.isComplete} onPress={onNext} style={styles.next} />
        </View>
      </ScrollView>
    </View>
  );
});

const examples = [
  { picture: "static/images/icon_card_tips_bz.png", name: "标准" },
  { picture: "static/images/icon_card_tips_qs.png", name: "边框缺失" },
  { picture: "static/images/icon_card_tips_mh.png", name: "照片模糊" },
  { picture: "static/images/icon_card_tips_sg.png", name: "闪光强烈" },
] as const;

function Advice() {
  return (
    <View style={styles.advice}>
      <Label weight="500">拍摄身份证要求</Label>
      <Label size={12} color={AppColors.textSecondary} lineHeight={1.6}>
        {"大陆公民持有的本人有效二代身份证；\n拍摄时保持身份证 "}
        <Label size={12} color={AppColors.gold}>
          边框完整、字体清晰、亮度均匀。
        </Label>
      </Label>
      <View style={styles.examples}>
        {examples.map(({ picture, name }) => (
          <View key={name} style={styles.example}>
            <Picture name={picture} size={{ width: scaled(74), height: scaled(46) }} />
            <Label size={12} color={AppColors.textBody}>
              {name}
            </Label>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { paddingTop: 20, paddingHorizontal: 16 },
  first: { marginBottom: 12, borderRadius: 12, backgroundColor: AppColors.paleOrange },
  purpose: { paddingHorizontal: 12, paddingVertical: 10 },
  advice: { marginTop: 24, gap: 6 },
  examples: { flexDirection: "row", justifyContent: "space-between", marginTop: 10 },
  example: { alignItems: "center", gap: 8 },
  next: { marginTop: 36 },
});
