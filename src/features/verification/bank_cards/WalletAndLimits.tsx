import { observer } from "mobx-react-lite";
import { Easing, StyleSheet } from "react-native";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { PlainTextButton } from "@/ui_kit/forms/textButtons";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { type Movement, SlidingBox } from "@/ui_kit/views/SlidingBox";
import { Touchable } from "@/ui_kit/views/Touchable";
import { offersWallet } from "./digitalYuan";

export const unfolding: Movement = { duration: 200, easing: Easing.out(Easing.quad) };

class WalletOffer {
  readonly life = new Lifetime();
  private readonly config = new Loader({ life: this.life, load: () => UserCenterApi.getGlobalConfig() });

  start(): void {
    this.config.load();
  }

  get isMade(): boolean {
    return this.config.value !== undefined && offersWallet(this.config.value, sessionStore.user?.mobile);
  }
}

/** Only shown to users who can bind a digital yuan wallet. */
export const WalletButton = observer(function WalletButton({ onPress }: { onPress: () => void }) {
  const offer = usePageState(() => new WalletOffer());
  return (
    <SlidingBox isOpen={offer.isMade} movement={unfolding}>
      <PlainTextButton text="绑定数字人民币钱包" color={AppColors.brandRed} onPress={onPress} style={styles.wallet} />
    </SlidingBox>
  );
});

export function LimitsLink() {
  return (
    <Touchable accessibilityRole="link" onPress={() => pushPage("BankLimitsPage")} style={styles.limits}>
      <Label size={12} color={AppColors.textSecondary}>
        查看支持银行卡以及限额
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  wallet: {
    marginTop: 16,
    borderRadius: 22,
    borderWidth: 0.5,
    borderColor: AppColors.brandRed,
    backgroundColor: AppColors.white,
  },
  limits: { alignSelf: "center", height: 44, paddingHorizontal: 12, justifyContent: "center" },
});
