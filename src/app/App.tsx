import { useState } from "react";
import { Dimensions, StatusBar } from "react-native";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { DialogHost } from "@/ui_kit/dialog/DialogHost";
import { AppFrame } from "@/ui_kit/layout/AppFrame";
import { PageNavigator } from "@/ui_kit/navigation/PageNavigator";
import { useBackKey } from "@/ui_kit/navigation/useBackKey";
import { firstPage } from "./firstPage";
import { routes } from "./routes";
import { useAppLifetime } from "./start";

/** The safe area for the first frame. Browsers report theirs only later, so it has no insets there at first. */
const metricsAtStart = initialWindowMetrics ?? {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, ...Dimensions.get("window") },
};

/** The root view. */
export function App() {
  useAppLifetime();
  useBackKey();
  const [first] = useState(firstPage);
  return (
    <SafeAreaProvider initialMetrics={metricsAtStart}>
      <StatusBar barStyle="dark-content" />
      <AppFrame>
        <DialogHost>
          <PageNavigator routes={routes} first={first} />
        </DialogHost>
      </AppFrame>
    </SafeAreaProvider>
  );
}
