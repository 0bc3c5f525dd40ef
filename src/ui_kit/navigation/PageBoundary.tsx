import { Component, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { reportFailure } from "@/core/reportFailure";
import { AppColors } from "../theme/AppColors";
import { AppBar } from "../views/AppBar";
import { LoadFailureView } from "../views/LoadFailureView";
import type { PageHandle } from "./PageHandle";

interface PageBoundaryProps {
  page: PageHandle;
  /** Whether the children are only a part of the page. The failure is then shown without an app bar. */
  isPart?: boolean;
  /** Called before the children are rendered again. */
  onRetry: () => void;
  children: ReactNode;
}

/** Shows a message and the button 重新加载 in place of a page, or a part of one, that throws an error while rendering. */
export class PageBoundary extends Component<PageBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown): void {
    reportFailure(this.props.page.name, error);
  }

  override render(): ReactNode {
    const { page, isPart, onRetry, children } = this.props;
    if (!this.state.hasFailed) return children;
    const retry = () => {
      onRetry();
      this.setState({ hasFailed: false });
    };
    return (
      <View style={styles.page}>
        {!isPart && <AppBar title="" onBack={() => page.close()} />}
        <LoadFailureView message="页面打开失败，请稍后重试" onRetry={retry} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.white } });
