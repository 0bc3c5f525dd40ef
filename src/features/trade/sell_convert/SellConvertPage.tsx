/*
 * Joins the title bar with the form of the selected tab. Both forms share one
 * `SellConvertPageState`, which holds the tab and the data for each side.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet } from "react-native";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AboveKeyboard } from "../common/AboveKeyboard";
import { ConvertPage } from "./ConvertPage";
import { SellConvertBar } from "./SellConvertBar";
import { SellConvertPageState } from "./SellConvertPageState";
import { SellPage } from "./SellPage";

export const SellConvertPage = observer(function SellConvertPage({ args, page }: PageProps<"SellConvertPage">) {
  const state = usePageState(() => new SellConvertPageState(page, args));
  const { tab, sale, conversion, presetTarget } = state;
  // A preset target hides the tabs. The comparison with `false` keeps the hint away while the sale
  // or its flag is missing. Each form is mounted only once its data exists, which `ConvertPage`
  // relies on, and switching tabs unmounts the other form.
  return (
    <AboveKeyboard style={styles.page}>
      <SellConvertBar
        tab={presetTarget ? undefined : tab}
        onSelect={(selected) => state.selectTab(selected)}
        recommendsConverting={sale?.terms.cashFundCode === false}
      />
      {tab === "sell" && sale && <SellPage form={state} />}
      {tab === "convert" && conversion && <ConvertPage form={state} />}
    </AboveKeyboard>
  );
});

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.pageBackground } });
