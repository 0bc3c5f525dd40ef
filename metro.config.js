const { getDefaultConfig } = require("expo/metro-config");
require("tsx/cjs");
const { outsideWorld } = require("./dev/server/outsideWorld");

const config = getDefaultConfig(__dirname);

// The same server that serves the app plays everything the app talks to.
config.server.enhanceMiddleware = (metro) => outsideWorld(metro);

// Files that the PDF library asks for by name.
config.resolver.assetExts.push("bcmap", "wasm");

// In a browser, Animated would bring React Native's own long lists along, which nothing here uses.
const unusedInBrowser = /react-native-web.*Animated.components.Animated(Flat|Section)List$/;
config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  const isUnused =
    platform === "web" && "filePath" in found && unusedInBrowser.test(found.filePath.replace(/\.js$/, ""));
  return isUnused ? { type: "empty" } : found;
};

config.transformer.asyncRequireModulePath = require.resolve("./scripts/asyncRequire.js");

// Modules run when they are first used, not all at the start.
config.transformer.getTransformOptions = async () => ({
  transform: { inlineRequires: true, nonInlinedRequires: ["expo", "expo-modules-core"] },
});

module.exports = config;
