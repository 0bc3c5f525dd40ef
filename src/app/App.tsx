import { useState } from "react";
import { StatusBar } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import { DialogHost } from "@/ui_kit/dialog/DialogHost";
import { AppFrame } from "@/ui_kit/layout/AppFrame";
import { PageNavigator } from "@/ui_kit/navigation/PageNavigator";
import { useBackKey } from "@/ui_kit/navigation/useBackKey";
import { firstPage } from "./firstPage";
import { routes } from "./routes";
import { useAppLifetime } from "./start";

/** The root view. */
export function App() {
  useAppLifetime();
  useBackKey();
  const [first] = useState(firstPage);
  return (
    <SafeAreaProvider>
      <StatusBar barStyle="dark-content" />
      <AppFrame>
        <DialogHost>
          <PageNavigator routes={routes} first={first} />
        </DialogHost>
      </AppFrame>
    </SafeAreaProvider>
  );
}
