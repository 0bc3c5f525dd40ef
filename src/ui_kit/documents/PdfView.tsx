import { lazy, Suspense, useState } from "react";
import { ActivityIndicator, Platform, StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { EmptyText } from "../views/EmptyViews";
import { documentFiles } from "./documentFiles";
import { readPdfResource } from "./pdfResources";

const PdfPages = lazy(() => import("./PdfPages"));

interface PdfViewProps {
  /** Of the document's file; the view waits while there is none. */
  path: string | undefined;
  /** There is something to read, or there never will be. */
  onSettled?: () => void;
}

/** Shows a PDF document as large as the space allows. */
export function PdfView({ path, onSettled }: PdfViewProps) {
  const [hasFailed, setHasFailed] = useState(false);
  const [restarts, setRestarts] = useState(0);
  if (hasFailed) return <EmptyText text="文档无法显示" />;
  const waiting = <ActivityIndicator color={AppColors.textSecondary} style={styles.fill} />;
  return (
    <View style={styles.fill}>
      <Suspense fallback={waiting}>
        {path ? (
          <PdfPages
            key={`${path} ${restarts}`}
            readDocument={() => documentFiles.readBase64(path)}
            readResource={readPdfResource}
            onShown={async () => onSettled?.()}
            onFailed={async () => {
              setHasFailed(true);
              onSettled?.();
            }}
            // Android ends the web view's process when memory is short, and the view doesn't survive it.
            dom={{ ...webView, onRenderProcessGone: () => setRestarts(restarts + 1) }}
          />
        ) : (
          waiting
        )}
      </Suspense>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1, alignSelf: "stretch" } });

const webView = {
  // Of the two that can show this, that of web pages tells Android's page too late what it is there for: it stays empty.
  useExpoDOMWebView: Platform.OS === "android",
  // The web view would give the status bar its former colour back whenever a keyboard opens, on any page.
  autoManageStatusBarEnabled: false,
  style: styles.fill,
};
