import { spawnSync } from "node:child_process";
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { root } from "../setup.mjs";

/** Builds an app of one file with the tools that build the real one, and gives the folder of its export. */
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

/** One text and nothing else: what the tools themselves cost. */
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

/** Nothing but the reader of a long reply, as `readFunds`. */
export function buildReader() {
  return build(
    "reader",
    `import { AllFundsVO } from "@/api/market/funds";
globalThis.readFunds = AllFundsVO.read;
`,
  );
}
