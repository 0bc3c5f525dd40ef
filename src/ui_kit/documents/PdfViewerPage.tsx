import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { fittingSize } from "../layout/fittingSize";
import type { PageArguments, PageProps } from "../navigation/pages";
import { usePageState } from "../navigation/usePageState";
import { Picture } from "../pictures/Picture";
import { AppColors } from "../theme/AppColors";
import { AppBar } from "../views/AppBar";
import { EmptyImageView } from "../views/EmptyViews";
import { Label } from "../views/Label";
import { LoadFailureView } from "../views/LoadFailureView";
import { Touchable } from "../views/Touchable";
import { PdfView } from "./PdfView";
import { PdfViewerPageState } from "./PdfViewerPageState";

/** The text that is shared with the document. */
const SHARE_TEXT = "尊敬的岚石基金网上电子交易平台用户,我们深知个人信息对您的重要性,并会尽全力保护您的个人信息安全...";

export function PdfViewerPage({ args }: PageProps<"PdfViewerPage">) {
  return (
    <View style={styles.page}>
      <AppBar title={args.title} titleStyle={styles.title} actions={args.shareable && <ShareButton {...args} />} />
      {args.url || args.path ? <Document {...args} /> : <EmptyImageView text="暂无基金公告文件" />}
    </View>
  );
}

const Document = observer(function Document(args: PageArguments<"PdfViewerPage">) {
  const { file } = usePageState(() => new PdfViewerPageState(args));
  if (file.status === "failed") {
    return <LoadFailureView message="文档下载失败，请稍后重试" onRetry={() => file.load()} />;
  }
  return (
    <>
      <View style={styles.notice}>
        <Picture name="static/images/ic_notification.png" size={16} />
        <Label size={fittingSize(12)} color={AppColors.orange} style={styles.noticeText}>
          双击屏幕或使用手势操作可以缩放当前页面呦，快来试试吧！
        </Label>
      </View>
      <PdfView path={file.value} />
    </>
  );
});

function ShareButton({ title, url, path }: PageArguments<"PdfViewerPage">) {
  const share = () => NativeBridgeApi.tell("sharePDF", [url || path, title, SHARE_TEXT, "shareWeChat"]);
  return (
    <Touchable label="分享" onPress={share} style={styles.share}>
      <Picture name="static/images/ic_share.png" size={24} color={AppColors.textTitle} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  title: { fontSize: 20, fontWeight: "400", color: "#000000" },
  notice: { minHeight: 30, flexDirection: "row", alignItems: "center", gap: 4, paddingHorizontal: 11 },
  noticeText: { flexShrink: 1 },
  share: { width: 44, height: 44, alignItems: "center", justifyContent: "center", marginRight: -8 },
});
