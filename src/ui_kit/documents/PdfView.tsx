import { lazy, Suspense, useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { EmptyText } from "../views/EmptyViews";
import { documentFiles } from "./documentFiles";
import { readPdfResource } from "./pdfResources";

const PdfPages = lazy(() => import("./PdfPages"));

/** Shows the PDF document in the file at `path`, as large as the space allows, and waits while there is none. */
export function PdfView({ path }: { path: string | undefined }) {
  const [base64, setBase64] = useState<string>();
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    if (!path) return;
    let isCurrent = true;
    documentFiles.readBase64(path).then(
      (bytes) => isCurrent && setBase64(bytes),
      () => isCurrent && setHasFailed(true),
    );
    return () => {
      isCurrent = false;
    };
  }, [path]);
  if (hasFailed) return <EmptyText text="文档无法显示" />;
  const waiting = <ActivityIndicator color={AppColors.textSecondary} style={styles.fill} />;
  return (
    <View style={styles.fill}>
      <Suspense fallback={waiting}>
        {base64 === undefined ? (
          waiting
        ) : (
          <PdfPages
            base64={base64}
            readResource={readPdfResource}
            onFailed={async () => setHasFailed(true)}
            dom={{ useExpoDOMWebView: false, style: styles.fill }}
          />
        )}
      </Suspense>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, alignSelf: "stretch" } });
