import { lazy, Suspense, useState } from "react";
import { ActivityIndicator, Platform, StyleSheet, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { EmptyText } from "../views/EmptyViews";
import { documentFiles } from "./documentFiles";
import { readPdfResource } from "./pdfResources";

const PdfPages = lazy(() => import("./PdfPages"));

interface PdfViewProps {
  /** The path of the document's file. A spinner is shown while it is `undefined`. */
  path: string | undefined;
  /** Called each time the first page has been drawn, and if the document can't be shown. */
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
            // Android ends the process of a web view when memory is short. A new web view must then replace it.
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
  // On Android, the web view that the app uses for web pages would stay empty here. Expo's own one works.
  useExpoDOMWebView: Platform.OS === "android",
  // Otherwise the web view would reset the colour of the status bar whenever a keyboard opens, on any page.
  autoManageStatusBarEnabled: false,
  style: styles.fill,
};
