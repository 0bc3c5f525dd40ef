import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { PaymentCardVO } from "@/api/user/bankCards";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { EdgedScrollView } from "@/ui_kit/lists/ScrollEdge";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { BankCardManagePageState } from "./BankCardManagePageState";
import { openWalletGuide, WALLET_BANK } from "./digitalYuan";
import { cardLimitsText } from "./limits";
import { LimitsLink, WalletButton } from "./WalletAndLimits";

export const BankCardManagePage = observer(function BankCardManagePage({ page }: PageProps<"BankCardManagePage">) {
  const state = usePageState(() => new BankCardManagePageState(page));
  const { cards } = state;
  return (
    <View style={styles.page}>
      <AppBar title="" />
      <EdgedScrollView contentContainerStyle={styles.content}>
        <Label role="heading" size={24} weight="500" color={AppColors.textTitle}>
          银行卡管理
        </Label>
        <LoadedContent loader={cards} failure="暂时无法获取您的银行卡，请稍后重试">
          {(shown) => (
            <View style={styles.cards}>
              {shown.map((card) => (
                <CardRow
                  key={`${card.bankSerial}${card.bankCardNo}`}
                  card={card}
                  onUnbind={() => state.askToUnbind(card)}
                />
              ))}
            </View>
          )}
        </LoadedContent>
        {(cards.value || cards.error) && (
          <>
            <GradientButton text="添加银行卡账号" radius={22} enabled onPress={() => state.addCard()} />
            <WalletButton onPress={() => openWalletGuide({ jumpType: "1" })} />
            <LimitsLink />
          </>
        )}
        <ScreenFoot />
      </EdgedScrollView>
    </View>
  );
});

const WALLET_LIMITS = "一类钱包单笔2.0万元，单日5.0万元。\n二类钱包单笔2.0万元，单日2.0万元。";

function CardRow({ card, onUnbind }: { card: PaymentCardVO; onUnbind: () => void }) {
  const { bankLogo, bankName = "", bankCardNo = "", bankSerial } = card;
  const isWallet = bankSerial === WALLET_BANK;
  return (
    <View style={styles.card}>
      <Picture name="static/images/icon_bankcard_bg.png" behind="cover" />
      {bankLogo && <BankLogo address={bankLogo} size={32} />}
      <View style={styles.texts}>
        <Label size={15} weight="500" color={AppColors.textTitle}>
          {`${bankName}(${bankCardNo.slice(-4)})`}
        </Label>
        <Label size={isWallet ? 9 : 10} color={AppColors.textSecondary} lineHeight={1.4}>
          {isWallet ? WALLET_LIMITS : cardLimitsText(card)}
        </Label>
      </View>
      <Touchable label={`解绑${bankName}`} onPress={onUnbind} style={styles.unbind}>
        <Picture name="static/images/ic_bankcard_link_right.png" size={20} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  content: { flexGrow: 1, paddingHorizontal: 16, paddingTop: 8, paddingBottom: 44 },
  cards: { marginTop: 20, marginBottom: 28, gap: 12 },
  card: {
    minHeight: 70,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingLeft: 16,
    borderRadius: 12,
    overflow: "hidden",
  },
  texts: { flex: 1, gap: 4, paddingVertical: 8 },
  unbind: { width: 52, height: 70, alignItems: "center", justifyContent: "center" },
});
