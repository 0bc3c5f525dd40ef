import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { BankChannelVO } from "@/api/user/bankCards";
import { addresses } from "@/core/config/addresses";
import { documentAddresses } from "@/core/config/documents";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { DigitsInput } from "@/ui_kit/forms/DigitsInput";
import { SendCodeButton } from "@/ui_kit/forms/SendCodeButton";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { SlidingBox } from "@/ui_kit/views/SlidingBox";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage } from "@/web/webPages";
import { formatBankLimit } from "../limits";
import { LimitsLink, unfolding, WalletButton } from "../WalletAndLimits";
import type { CardForm } from "./CardForm";
import type { CardProof } from "./CardProof";

interface CardFormRowsProps {
  form: CardForm;
  proof: CardProof;
  /** Whether the button for an SMS code is always shown. Otherwise it appears once a mobile number has been typed. */
  offersCodeAtOnce?: boolean;
  onSubmit: () => void;
  onBindWallet: () => void;
}

/** The rows of the form for a bank card, from its number to the consent. */
export const CardFormRows = observer(function CardFormRows({
  form,
  proof,
  offersCodeAtOnce,
  onSubmit,
  onBindWallet,
}: CardFormRowsProps) {
  const { bank } = form;
  return (
    <View>
      <DigitsInput
        field={form.number}
        label="银行卡号"
        clearable
        trailing={
          <Touchable label="扫描银行卡" onPress={() => form.scan()} style={styles.scan}>
            <Picture name="static/images/scanningicon.png" size={24} />
          </Touchable>
        }
      />
      <SlidingBox isOpen={bank.channel !== undefined || bank.isUnsupported} movement={unfolding}>
        <View style={styles.notice}>
          <Label size={13} color={AppColors.gold} lineHeight={1.5}>
            {bank.channel ? limitsOf(bank.channel) : "暂未查到此卡相关信息"}
          </Label>
        </View>
      </SlidingBox>
      {form.isSignedInApp && <AppSigningNote />}
      <DigitsInput field={form.mobile} label="银行预留手机号" autoComplete="tel" />
      {!form.isSignedInApp && (
        <DigitsInput
          field={form.code}
          label="验证码"
          autoComplete="one-time-code"
          clearable
          trailing={(offersCodeAtOnce || form.hasGivenMobile) && <SendCodeButton sms={proof.sms} size={16} />}
        />
      )}
      <GradientButton text="下一步" radius={22} enabled={form.isComplete} onPress={onSubmit} style={styles.next} />
      <WalletButton onPress={onBindWallet} />
      <LimitsLink />
      <Consent form={form} />
    </View>
  );
});

function limitsOf({ bankName = "", perTrade, perDay }: BankChannelVO): string {
  const limits = [
    perTrade !== undefined && `单笔限额:${formatBankLimit(perTrade)}`,
    perDay !== undefined && `单日限额:${formatBankLimit(perDay)}`,
  ];
  return [bankName, ...limits.filter(Boolean)].join("，");
}

function AppSigningNote() {
  const openGuide = () => openWebPage(`${addresses.activitySite}/funds-activity/#/CMBBindRule`);
  return (
    <Label size={13} lineHeight={1.6} style={styles.note}>
      {'*使用招行一网通绑卡,点击"下一步"将跳转至银行页面完成签约,如遇问题建议您查看'}
      <Label role="link" size={13} color={AppColors.brandRed} onPress={openGuide}>
        《招商银行绑卡签约详解》
      </Label>
    </Label>
  );
}

const LEAD =
  "根据相关法律法规的规定,为检验您的身份有效性并保障您的资产安全,岚石橙舟APP会在为您提供相关服务时,处理您的身份信息、账户信息等相关个人信息,具体处理规则请详见隐私政策,请您确保已充分阅读并同意";

const agreements = [
  { title: "岚石基金管理有限公司电子交易平台支付服务协议", url: documentAddresses.bankCardAgreement },
  { title: "岚石基金管理有限公司用户隐私协议", url: documentAddresses.privacyPolicy },
].map(({ title, url }) => ({
  title: `《${title}》`,
  onPress: () => pushPage("PdfViewerPage", { title, url, shareable: true }),
}));

const Consent = observer(function Consent({ form }: { form: CardForm }) {
  return (
    <AgreementCheckRow
      isChecked={form.hasConsent}
      onToggle={() => form.toggleConsent()}
      leadText={LEAD}
      agreements={agreements}
    />
  );
});

const styles = StyleSheet.create({
  scan: { width: 44, height: 44, alignItems: "flex-end", justifyContent: "center" },
  notice: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 0.5,
    borderTopWidth: 0,
    borderColor: AppColors.goldTint,
    borderBottomLeftRadius: 6,
    borderBottomRightRadius: 6,
    backgroundColor: AppColors.goldGround,
  },
  note: { marginTop: 12 },
  next: { marginTop: 40 },
});
