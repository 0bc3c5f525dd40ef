/*
 * Builds the dialog that asks for consent and reports only an agreement to its caller, through
 * `onAgree`. Neither the back key nor a tap on a button closes it by itself, so it stays until
 * `onRight` or the holder of the returned builder dismisses it. The links in its text open the
 * documents in a PDF page.
 */
import { StyleSheet, View } from "react-native";
import { documentAddresses } from "@/core/config/documents";
import { isIos } from "@/core/host/host";
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import type { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { showToast } from "@/ui_kit/dialog/toast";
import { exitApp } from "@/ui_kit/navigation/backKey";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/**
 * Asks for the consent to the privacy terms, without which the app can't be used. Refusing closes the app. The dialog
 * stays open on iOS, where apps can't close themselves.
 */
export function showPrivacyConsentDialog(onAgree: () => void): DialogBuilder {
  const dialog = showContentDialog(<PrivacyConsentDialog />, {
    width: 310,
    backDismissible: false,
    leftText: "取消",
    rightText: "同意",
    dismissOnTap: false,
    // The toast is only reached in practice where `exitApp` leaves the app running, so it is
    // limited to iOS.
    onLeft: () => {
      exitApp();
      if (isIos) showToast("同意后才能使用橙舟");
    },
    onRight: () => {
      // Dismissed first, because `onAgree` may replace the page below the dialog.
      dialog.dismiss();
      onAgree();
    },
  });
  return dialog;
}

function PrivacyConsentDialog() {
  return (
    <View>
      <View style={styles.title}>
        <Label role="heading" size={16} weight="500" color={AppColors.textTitle} lineHeight={1.375}>
          欢迎使用橙舟
        </Label>
      </View>
      <Label size={13} color={AppColors.textTitle} lineHeight={1.5} style={styles.paragraph}>
        为了帮您更好的使用橙舟，请充分阅读并理解《岚石基金隐私政策》
      </Label>
      <Label size={13} color={AppColors.textTitle} lineHeight={1.5}>
        点击确认代表您已阅读并同意
        <DocumentLink title="岚石基金用户协议" url={documentAddresses.userAgreement} />和
        <DocumentLink title="岚石基金隐私政策" url={documentAddresses.privacyPolicy} />
      </Label>
    </View>
  );
}

function DocumentLink({ title, url }: { title: string; url: string }) {
  // Reading a document doesn't count as an answer: the dialog isn't dismissed and `onAgree` isn't
  // called.
  const open = () => pushPage("PdfViewerPage", { title, url });
  return (
    <Label role="link" size={13} color={AppColors.brandRed} lineHeight={1.5} onPress={open}>
      《{title}》
    </Label>
  );
}

const styles = StyleSheet.create({
  title: { alignItems: "center", paddingTop: 5, paddingBottom: 10 },
  paragraph: { marginBottom: 10 },
});
