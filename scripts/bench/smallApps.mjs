import { spawnSync } from "node:child_process";
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "../setup.mjs";

/** Builds an app from one file with the same tools as the real one, and returns the folder of the export. */
function build(name, source) {
  const folder = join(root, ".cache", name);
  mkdirSync(folder, { recursive: true });
  const files = {
    "package.json": { name, main: "index.js" },
    "app.json": { expo: { name, slug: name, web: { bundler: "metro", output: "single" } } },
    "tsconfig.json": { compilerOptions: { paths: { "@/*": ["../../src/*"] } } },
  };
  for (const [file, content] of Object.entries(files)) writeFileSync(join(folder, file), JSON.stringify(content));
  writeFileSync(join(folder, "index.js"), source);
  const { status } = spawnSync(join(root, "node_modules/.bin/expo"), ["export", "--platform", "web"], {
    cwd: folder,
    stdio: ["ignore", "ignore", "inherit"],
    env: { ...process.env, CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" },
  });
  if (status !== 0) throw new Error(`The app "${name}" can't be built`);
  return join(folder, "dist");
}

export const BARE_APP = ".cache/bare/index.js";

/** Builds an app that shows a single text. Its size and speed are those of Expo and React Native themselves. */
export function buildBareApp() {
  return build(
    "bare",
    `import { registerRootComponent } from "expo";
import { createElement } from "react";
import { Text } from "react-native";
registerRootComponent(() => createElement(Text, null, "橙舟"));
`,
  );
}

/**
 * Builds an app to compare with: a list whose rows open an empty page. On that page a line follows the finger, as on
 * the app's charts.
 */
export function buildBarePages() {
  return build(
    "bare-pages",
    `import { LegendList } from "@legendapp/list/react-native";
import { NavigationContainer } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { registerRootComponent } from "expo";
import { createElement, useState } from "react";
import { Text, View } from "react-native";

const Stack = createNativeStackNavigator();
const rows = Array.from({ length: 5000 }, (_, row) => String(row));

function ListPage({ navigation }) {
  const renderItem = ({ item }) =>
    createElement(View, { style: { height: 60 } },
      createElement(Text, { onPress: () => navigation.push("EmptyPage") }, item));
  return createElement(LegendList, { data: rows, keyExtractor: (row) => row, renderItem, style: { flex: 1 } });
}

function EmptyPage({ navigation }) {
  const [top, setTop] = useState(0);
  return createElement(
    View,
    { style: { flex: 1 }, onPointerMove: (event) => setTop(event.nativeEvent.clientY) },
    createElement(Text, { onPress: navigation.goBack }, "空"),
    createElement(View, { style: { position: "absolute", top, width: 375, height: 1, backgroundColor: "red", pointerEvents: "none" } }),
  );
}

registerRootComponent(() =>
  createElement(NavigationContainer, null,
    createElement(Stack.Navigator, { screenOptions: { headerShown: false } },
      createElement(Stack.Screen, { name: "ListPage", component: ListPage }),
      createElement(Stack.Screen, { name: "EmptyPage", component: EmptyPage }))));
`,
  );
}

/** Builds an app that only provides `readFunds`, which reads the reply with all funds into records. */
export function buildReader() {
  return build(
    "reader",
    `import { AllFundsVO } from "@/api/market/funds";
globalThis.readFunds = AllFundsVO.read;
`,
  );
}
