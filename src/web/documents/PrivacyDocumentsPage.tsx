import { observer } from "mobx-react-lite";
import { ScrollView, StyleSheet, View } from "react-native";
import type { DocumentVO } from "@/api/user/documents";
import { Line } from "@/ui_kit/forms/Line";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { showActionSheetPicker } from "@/ui_kit/pickers/actionSheets";
import { textPickerItems } from "@/ui_kit/pickers/pickerItems";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { EmptyImageView } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { PrivacyDocumentsPageState } from "./PrivacyDocumentsPageState";

export const PrivacyDocumentsPage = observer(function PrivacyDocumentsPage() {
  const state = usePageState(() => new PrivacyDocumentsPageState());
  const download = async (document: DocumentVO) => {
    const path = await state.download(document);
    if (path) offerCopy(document, path);
  };
  return (
    <View style={styles.page}>
      <AppBar title="隐私协议" titleStyle={styles.title} />
      <LoadedContent loader={state.documents} empty={<EmptyImageView text="暂无基金公告文件" />}>
        {(documents) => (
          <ScrollView>
            {documents.map((document) => (
              <View key={`${document.name} ${document.url}`}>
                <View style={styles.row}>
                  <Touchable
                    onPress={() => pushPage("PdfViewerPage", { title: "岚石用户隐私政策", url: document.url })}
                    style={styles.name}
                  >
                    <Label size={15} weight="500" numberOfLines={2}>
                      {document.name}
                    </Label>
                  </Touchable>
                  <Touchable
                    label={`下载${document.name ?? ""}`}
                    onPress={() => download(document)}
                    style={styles.download}
                  >
                    <Label size={15} color={AppColors.brandRed}>
                      下载
                    </Label>
                  </Touchable>
                </View>
                <Line height={0.5} color={AppColors.shadow} margin={{ marginHorizontal: 16 }} />
              </View>
            ))}
            <ScreenFoot />
          </ScrollView>
        )}
      </LoadedContent>
    </View>
  );
});

function offerCopy({ name = "", url }: DocumentVO, path: string): void {
  const open = () => pushPage("PdfViewerPage", { title: name, url, path, shareable: true });
  showActionSheetPicker("PDF下载已完成", textPickerItems(["打开文件"]), open, { listHeight: 40 });
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  title: { fontSize: 20, fontWeight: "400", color: "#000000" },
  row: { minHeight: 55, flexDirection: "row", alignItems: "stretch" },
  name: { flex: 1, justifyContent: "center", paddingLeft: 16 },
  download: { justifyContent: "center", paddingHorizontal: 16 },
});
