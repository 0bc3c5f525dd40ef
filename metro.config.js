const { getDefaultConfig } = require("expo/metro-config");
require("tsx/cjs");
const { outsideWorld } = require("./dev/server/outsideWorld");

const config = getDefaultConfig(__dirname);

// The same server that serves the app plays everything the app talks to.
config.server.enhanceMiddleware = (metro) => outsideWorld(metro);

// Files that the PDF library asks for by name.
config.resolver.assetExts.push("bcmap", "wasm");

// What a browser draws more simply than the libraries do for it.
const drawnForBrowser = [
  [
    /@react-navigation.native-stack.*NativeStackView\.js$/,
    require.resolve("./src/ui_kit/navigation/StackView.web.tsx"),
  ],
];
config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  if (platform !== "web" || !("filePath" in found)) return found;
  const [, filePath] = drawnForBrowser.find(([library]) => library.test(found.filePath)) ?? [];
  return filePath ? { type: "sourceFile", filePath } : found;
};

config.transformer.asyncRequireModulePath = require.resolve("./scripts/asyncRequire.js");

// Modules run when they are first used, not all at the start.
config.transformer.getTransformOptions = async () => ({
  transform: { inlineRequires: true, nonInlinedRequires: ["expo", "expo-modules-core"] },
});

// The settings of a build are written into the modules that Metro keeps for the next one, which may have others.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
config.cacheVersion = JSON.stringify(settings.sort());

module.exports = config;
