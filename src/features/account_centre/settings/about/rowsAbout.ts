import { Linking } from "react-native";
import { LogWriter } from "@/core/appLog";
import { addresses } from "@/core/config/addresses";
import { documentAddresses } from "@/core/config/documents";
import { customerServiceHotline } from "@/core/config/settings";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { MenuRow } from "@/ui_kit/views/MenuCard";
import { openWebPage } from "@/web/webPages";
import { clearCaches } from "../caches";

export const rowsAbout: MenuRow[] = [
  { title: "了解岚石", open: () => openArticle("aboutApp", "橙舟") },
  { title: "隐私政策", open: () => pushPage("PrivacyDocumentsPage") },
  { title: "相关资质", open: () => pushPage("QualificationPage") },
  {
    title: "用户协议",
    open: () => pushPage("PdfViewerPage", { title: "岚石用户协议", url: documentAddresses.userAgreement }),
  },
  { title: "异常反馈", open: reportTroubles },
  { title: "应急处理提示", open: () => openArticle("emergencyText", "橙舟应急处理提示") },
  { title: "清除缓存", open: () => clearCaches("清理成功") },
];

export function dialHotline(): void {
  Linking.openURL(`tel://${customerServiceHotline}`).catch(() => undefined);
}

function openArticle(name: string, title: string): void {
  openWebPage(`${addresses.contentSite}/cms-app/#/${name}`, title);
}

function reportTroubles(): Promise<void> {
  return submitForm(async () => {
    const isSent = await LogWriter.uploadToday();
    showToast(isSent ? "日志上报成功,感谢您的支持与理解" : "日志上报失败，请稍后重试");
  });
}
