import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { landscape } from "./landscape";
import { frameIn, ScreenContext } from "./screen";

/** Shows the app on the whole screen, or in the shape of a phone in a wide browser window. */
export const AppFrame = observer(function AppFrame({ children }: { children: ReactNode }) {
  const { screen, isFramed, isTurned } = frameIn(useWindowDimensions(), landscape.isOn);
  const isWhole = !isFramed && !isTurned;
  return (
    <ScreenContext.Provider value={screen}>
      <View style={styles.desk}>
        <View style={[isFramed && styles.phone, isTurned && styles.turned, isWhole ? styles.whole : screen]}>
          {children}
        </View>
      </View>
    </ScreenContext.Provider>
  );
});

const styles = StyleSheet.create({
  desk: { flex: 1, alignItems: "center", justifyContent: "center", backgroundColor: "#DFE3E8", overflow: "hidden" },
  whole: { flex: 1, alignSelf: "stretch", overflow: "hidden" },
  phone: { overflow: "hidden", borderRadius: 24, boxShadow: "0 12px 48px rgba(20, 30, 50, 0.25)" },
  turned: { flexShrink: 0, overflow: "hidden", transform: [{ rotate: "90deg" }] },
});
