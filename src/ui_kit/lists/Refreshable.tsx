import type { ReactElement, ReactNode } from "react";
import { RefreshControl, type RefreshControlProps } from "react-native";
import { isAndroid } from "@/core/host/host";
import { AppColors } from "../theme/AppColors";
import { useRefreshing } from "./useRefreshing";

export interface RefreshableProps {
  /** Called when the user pulls the list down at its top. The spinner is shown until the promise settles. */
  onRefresh: (() => Promise<unknown>) | undefined;
  /** The height of a bar that covers the top of the list. The spinner appears below the bar, except on iOS. */
  barOver?: number;
  /** Returns the scrolling view. If there is a `control`, the view must get it as its `refreshControl`. */
  children: (control?: ReactElement<RefreshControlProps>) => ReactNode;
}

/** Lets the user refresh the scrolling view inside by pulling it down. */
export function Refreshable({ onRefresh, barOver = 0, children }: RefreshableProps) {
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  if (!onRefresh) return children();
  return children(
    <RefreshControl
      refreshing={isRefreshing}
      onRefresh={refresh}
      // On iOS the spinner stays at the top, because it is behind the list, which would cover it further down.
      progressViewOffset={isAndroid ? barOver : 0}
      tintColor={AppColors.textSecondary}
      colors={[AppColors.brandRed]}
    />,
  );
}
