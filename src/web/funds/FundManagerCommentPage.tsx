import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { WebView } from "../view/WebView";
import { commentForm } from "./managerComments";

/** A web page without a bridge: all that it learns is the form it is opened with. */
export function FundManagerCommentPage({ args }: PageProps<"FundManagerCommentPage">) {
  const [form] = useState(() => commentForm(args.url));
  return (
    <View style={styles.page}>
      <AppBar title="基金经理点评" />
      <WebView address={args.url} form={form} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.white } });
