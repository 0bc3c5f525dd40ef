import { ScrollView, StyleSheet } from "react-native";
import { bottomSheet, SheetHeader } from "@/ui_kit/dialog/bottomSheet";
import type { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** A document that belongs to a trade. */
interface AgreementDocument {
  textName?: string;
  textAddress?: string;
}

/** Returns a sheet that lists a trade's documents. It is still open when the user returns from a document. */
function showAgreementFileSheet(documents: AgreementDocument[]): DialogBuilder {
  const dialog = bottomSheet();
  dialog.add(<SheetHeader title="请选择协议文件" onClose={() => dialog.dismiss()} />);
  dialog.add(
    <ScrollView style={styles.list}>
      {documents.map((document, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the documents of a sheet keep their places
        <DocumentRow key={index} {...document} />
      ))}
    </ScrollView>,
  );
  return dialog;
}

export function showAgreementListSheet(documents: AgreementDocument[]): void {
  showAgreementFileSheet(documents).show();
}

function DocumentRow({ textName = "", textAddress }: AgreementDocument) {
  return (
    <Touchable onPress={() => pushPage("PdfViewerPage", { title: textName, url: textAddress })} style={styles.row}>
      <Label lineHeight={1.5} numberOfLines={2}>
        {textName}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  list: { alignSelf: "stretch", maxHeight: 320, flexGrow: 0, marginBottom: 50 },
  row: {
    height: 60,
    marginHorizontal: 16,
    justifyContent: "center",
    borderBottomWidth: 0.5,
    borderBottomColor: "#DDDDDD",
  },
});
