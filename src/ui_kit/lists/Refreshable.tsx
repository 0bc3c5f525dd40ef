import type { ReactElement, ReactNode } from "react";
import { RefreshControl, type RefreshControlProps } from "react-native";
import { isAndroid } from "@/core/host/host";
import { AppColors } from "../theme/AppColors";
import { useRefreshing } from "./useRefreshing";

export interface RefreshableProps {
  /** Called when the list is pulled down from its start. The sign of work stays until the promise settles. */
  onRefresh: (() => Promise<unknown>) | undefined;
  /** The height of a bar that lies over the top of the list: the sign of work shows beneath it. */
  barOver?: number;
  /** Makes the view that scrolls; it takes the control where it is given one. */
  children: (control?: ReactElement<RefreshControlProps>) => ReactNode;
}

/** Adds pull to refresh to the view that scrolls within. */
export function Refreshable({ onRefresh, barOver = 0, children }: RefreshableProps) {
  const { isRefreshing, refresh } = useRefreshing(onRefresh);
  if (!onRefresh) return children();
  return children(
    <RefreshControl
      refreshing={isRefreshing}
      onRefresh={refresh}
      // On iOS the sign lies behind the list, in the gap above it.
      progressViewOffset={isAndroid ? barOver : 0}
      tintColor={AppColors.textSecondary}
      colors={[AppColors.brandRed]}
    />,
  );
}
