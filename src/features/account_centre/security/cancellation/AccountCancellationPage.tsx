import { StyleSheet, View } from "react-native";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { scaled } from "@/ui_kit/layout/screen";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { AccountCancellationPageState } from "./AccountCancellationPageState";

const conditions = [
  "账户无基金份额",
  "账户无待确认的交易申请",
  "账户无未到账银行卡的在途交易",
  "账户无有效协议(定投类)",
  "账户未绑定两张及以上银行卡",
];

export function AccountCancellationPage({ page }: PageProps<"AccountCancellationPage">) {
  const state = usePageState(() => new AccountCancellationPageState(page));
  return (
    <View style={styles.page}>
      <AppBar title="账户注销" />
      <EdgedScrollView contentContainerStyle={styles.content}>
        <Label size={scaled(24)} weight="500" color={AppColors.textTitle} lineHeight={1.5}>
          您在岚石基金直销的身份信息,账号信息,交易记录,沐可等用户权益将被清空且无法恢复。
        </Label>
        <View style={styles.box}>
          <Label lineHeight={1.8}>销户条件:</Label>
          {conditions.map((condition, index) => (
            <Label key={condition} lineHeight={1.8}>
              {`${index + 1}   ${condition}`}
            </Label>
          ))}
          <Label lineHeight={1.8} style={styles.notice}>
            账户注意:
          </Label>
          <Label lineHeight={1.8}>点击确定注销即代表本人同意橙舟验证身份信息并注销本人在岚石直销基金账户。</Label>
        </View>
        <GradientButton text="确定注销" radius={8} enabled onPress={() => state.cancel()} style={styles.button} />
        <ScreenFoot />
      </EdgedScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { paddingHorizontal: 25, paddingTop: 25, paddingBottom: 40 },
  box: { marginTop: 20, padding: 10, paddingBottom: 45, borderRadius: 8, backgroundColor: AppColors.pageBackground },
  notice: { marginTop: 65 },
  button: { marginTop: 40 },
});
