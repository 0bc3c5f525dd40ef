import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { PaymentCardVO } from "@/api/user/bankCards";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { bankLimitsText } from "./limits";

/** Lists the banks whose cards can be bound, with their limits. */
export function BankLimitsPage({ page }: PageProps<"BankLimitsPage">) {
  const banks = useLoader({ load: loadBanks });
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <Touchable label="关闭" onPress={() => page.close()} style={styles.close}>
        <Picture name="static/images/ic_delete_left.png" size={24} color={AppColors.textTitle} />
      </Touchable>
      <LoadedContent loader={banks} failure="系统异常,请稍后重试">
        {(shown) => (
          <ScrollView contentContainerStyle={{ paddingBottom: bottom + 24 }}>
            {shown.map((bank) => (
              <BankRow key={`${bank.bankSerial}${bank.capitalMode}`} bank={bank} />
            ))}
          </ScrollView>
        )}
      </LoadedContent>
    </View>
  );
}

async function loadBanks(): Promise<PaymentCardVO[]> {
  const { payments = [] } = await UserCenterApi.getBankChannels();
  if (payments.length === 0) throw new Error("There is always a bank");
  return payments;
}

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
  row: { minHeight: 70, flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: 16 },
  // Lines break between the limits, never within one.
  limits: { flexDirection: "row", flexWrap: "wrap", columnGap: 4 },
  texts: {
    flex: 1,
    alignSelf: "stretch",
    justifyContent: "center",
    gap: 4,
    paddingVertical: 8,
    borderBottomWidth: 0.5,
    borderBottomColor: AppColors.shadow,
  },
});
