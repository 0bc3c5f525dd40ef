import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { documentAddresses } from "@/core/config/documents";
import { AgreementCheckRow } from "@/ui_kit/forms/AgreementCheckRow";
import { InputPage } from "@/ui_kit/forms/InputPage";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { openOnlineService } from "@/ui_kit/onlineService";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { showContactSheet } from "./contactSheet";
import { RealNameIntroPageState } from "./RealNameIntroPageState";

export const RealNameIntroPage = observer(function RealNameIntroPage({ args, page }: PageProps<"RealNameIntroPage">) {
  const state = usePageState(() => new RealNameIntroPageState(page, args?.onDone));
  return (
    <InputPage heading="实名认证前请做好以下准备:" actions={<OnlineServiceButton />}>
      <Preparation
        picture="static/images/icon_debit.png"
        title="大陆第二代身份证"
        note="身份证在有效期内，且您已满18岁"
      />
      <Preparation picture="static/images/icon_idcard.png" title="带银联标志的中国内地储蓄卡" note="用于身份认证" />
      <Preparation picture="static/images/icon_wifi.png" title="良好网络" note="建议使用Wi-Fi" />
      <Preparation
        picture="static/images/icon_kfservice.png"
        title="非二代身份证实名认证请联系客服"
        note="可联系在线客服，也可"
      >
        <Touchable onPress={showContactSheet} hitSlop={10} style={styles.contact}>
          <Picture name="static/images/ic_ta_call_mobile_red.png" size={16} />
          <Label size={15} weight="500" color={AppColors.brandRed}>
            联系我们
          </Label>
        </Touchable>
      </Preparation>
      <GradientButton
        text="下一步"
        radius={22}
        enabled={state.hasConsent}
        onPress={() => state.submit()}
        style={styles.next}
      />
      <AgreementCheckRow
        isChecked={state.hasConsent}
        onToggle={() => state.toggleConsent()}
        agreements={[{ title: "《岚石用户服务协议》", onPress: openAgreement }]}
        size={12}
      />
    </InputPage>
  );
});

function OnlineServiceButton() {
  return (
    <Touchable label="在线客服" onPress={openOnlineService} hitSlop={10}>
      <Picture name="static/images/ic_custom_service.png" size={24} />
    </Touchable>
  );
}

interface PreparationProps {
  picture: PictureName;
  title: string;
  note: string;
  /** Shown after the note. */
  children?: ReactNode;
}

function Preparation({ picture, title, note, children }: PreparationProps) {
  return (
    <View style={styles.preparation}>
      <Picture name={picture} size={40} />
      <View style={styles.texts}>
        <Label size={16} weight="500" color={AppColors.textTitle} lineHeight={1.4} numberOfLines={3}>
          {title}
        </Label>
        <View style={styles.note}>
          <Label size={15} color={AppColors.textSecondary} lineHeight={1.4} numberOfLines={3}>
            {note}
          </Label>
          {children}
        </View>
      </View>
    </View>
  );
}

function openAgreement(): void {
  pushPage("PdfViewerPage", { title: "用户服务协议", url: documentAddresses.serviceAgreement, shareable: true });
}

const styles = StyleSheet.create({
  preparation: { flexDirection: "row", gap: 14, marginBottom: 28 },
  texts: { flex: 1, gap: 4 },
  note: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 4 },
  contact: { flexDirection: "row", alignItems: "center", gap: 2 },
  next: { marginTop: 20, marginBottom: 16 },
});
