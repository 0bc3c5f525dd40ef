import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { ScreenContext, screenIn } from "./screen";

/** Gives the app its space: the whole screen of a phone, or a phone's shape in the middle of a wide window. */
export function AppFrame({ children }: { children: ReactNode }) {
  const window = useWindowDimensions();
  const screen = screenIn(window);
  const isFramed = screen.width !== window.width;
  return (
    <ScreenContext.Provider value={screen}>
      <View style={styles.desk}>
        <View style={[isFramed && styles.phone, isFramed ? screen : styles.whole]}>{children}</View>
      </View>
    </ScreenContext.Provider>
  );
}

const styles = StyleSheet.create({
  desk: { flex: 1, alignItems: "center", justifyContent: "center", backgroundColor: "#DFE3E8" },
  whole: { flex: 1, alignSelf: "stretch", overflow: "hidden" },
  phone: { overflow: "hidden", borderRadius: 24, boxShadow: "0 12px 48px rgba(20, 30, 50, 0.25)" },
});
