import { useReducer, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import { WebView } from "../view/WebView";
import { commentForm } from "./managerComments";

/** Shows a web page with answers from fund managers. The page can't call the app. A form tells it who the user is. */
export function FundManagerCommentPage({ args }: PageProps<"FundManagerCommentPage">) {
  const [form] = useState(() => commentForm(args.url));
  const [hasFailed, setHasFailed] = useState(false);
  const [round, startAnew] = useReducer((count: number) => count + 1, 0);
  return (
    <View style={styles.page}>
      <AppBar title="基金经理点评" />
      {hasFailed ? (
        <LoadFailureView message="网络连接失败，请稍后重试" onRetry={() => setHasFailed(false)} />
      ) : (
        <WebView key={round} address={args.url} form={form} onFailed={() => setHasFailed(true)} onGone={startAnew} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.white } });
