/*
 * Frames the form of a trade and swaps it for a retry view when its terms failed to load. The
 * title bar stays in both cases, while the cards and the confirm button are gone until a retry
 * clears the failure. As an observer the page follows that state by itself.
 */
import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";
import type { InvestmentForm } from "../terms/InvestmentForm";
import { AboveKeyboard } from "./AboveKeyboard";
import { TradeForm } from "./TradeForm";

interface InvestmentPageProps {
  title: string;
  form: InvestmentForm;
  /**
   * Decided by the caller; the page passes it on to `TradeForm` without a check of its own.
   */
  canConfirm: boolean;
  onConfirm: () => void;
  children: ReactNode;
}

/** The page of a purchase or an investment plan. `children` are the cards of its form. */
export const InvestmentPage = observer(function InvestmentPage(props: InvestmentPageProps) {
  const { title, form, canConfirm, onConfirm, children } = props;
  return (
    <AboveKeyboard style={styles.page}>
      <AppBar title={title} />
      {form.tradeTerms.hasFailed ? (
        <LoadFailureView message="获取交易信息失败，请稍后重试" onRetry={() => form.load()} />
      ) : (
        <TradeForm consent={form.consent} canConfirm={canConfirm} onConfirm={onConfirm}>
          {children}
        </TradeForm>
      )}
    </AboveKeyboard>
  );
});

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.pageBackground } });
