import { observer } from "mobx-react-lite";
import { ActivityIndicator, ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { PaymentCardVO } from "@/api/user/bankCards";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { Touchable } from "@/ui_kit/views/Touchable";
import { BankLimitsPageState } from "./BankLimitsPageState";
import { bankLimitsText } from "./limits";

/** The banks whose cards can be bound. */
export const BankLimitsPage = observer(function BankLimitsPage({ page }: PageProps<"BankLimitsPage">) {
  const { banks } = usePageState(() => new BankLimitsPageState());
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <Touchable label="关闭" onPress={() => page.close()} style={styles.close}>
        <Picture name="static/images/ic_delete_left.png" size={24} color={AppColors.textTitle} />
      </Touchable>
      {banks.status === "loading" && <ActivityIndicator color={AppColors.textSecondary} accessibilityLabel="加载中" />}
      {banks.status === "failed" && <LoadFailureView message="系统异常,请稍后重试" onRetry={() => banks.load()} />}
      {banks.status === "loaded" && (
        <ScrollView contentContainerStyle={{ paddingBottom: bottom + 24 }}>
          {banks.value?.map((bank) => (
            <BankRow key={`${bank.bankSerial}${bank.capitalMode}`} bank={bank} />
          ))}
        </ScrollView>
      )}
    </View>
  );
});

function BankRow({ bank }: { bank: PaymentCardVO }) {
  return (
    <View style={styles.row}>
      <BankLogo address={bank.bankLogo} />
      <View style={styles.texts}>
        <Label weight="500" color={AppColors.textTitle}>
          {bank.bankName}
        </Label>
        <View style={styles.limits}>
          {bankLimitsText(bank)
            .split(" ")
            .map((limit) => (
              <Label key={limit} size={11} color={AppColors.textSecondary}>
                {limit}
              </Label>
            ))}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  close: { width: 44, height: 44, marginLeft: 6, marginBottom: 12, alignItems: "center", justifyContent: "center" },
  row: { height: 70, flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: 16 },
  // A limit stands on one line.
  limits: { flexDirection: "row", flexWrap: "wrap", columnGap: 4 },
  texts: {
    flex: 1,
    alignSelf: "stretch",
    justifyContent: "center",
    gap: 4,
    borderBottomWidth: 0.5,
    borderBottomColor: AppColors.shadow,
  },
});
