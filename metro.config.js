const { getDefaultConfig } = require("expo/metro-config");
require("tsx/cjs");
const { livingWorld } = require("./dev/server/livingWorld");
const examples = require("./src/core/config/examples.json");

const config = getDefaultConfig(__dirname);

// The development server also simulates the back-end and all else that the app sends requests to.
config.server.enhanceMiddleware = (metro) => livingWorld(metro);

// File types that the PDF library loads at run time.
config.resolver.assetExts.push("bcmap", "wasm");

// Runs each module when it is first used, instead of all modules when the app starts.
config.transformer.getTransformOptions = async (_entries, { dev, platform }) => {
  if (!dev && platform !== "web") assertSettings();
  return { transform: { inlineRequires: true, nonInlinedRequires: ["expo", "expo-modules-core"] } };
};

/**
 * Stops a production build for phones if a setting is missing, because the app would otherwise use the example's value.
 */
function assertSettings() {
  const missing = Object.keys(examples).filter((name) => !process.env[name]);
  if (missing.length > 0) throw new Error(`A release needs ${missing.join(", ")}: see docs/release.md`);
}

// Compiled modules contain the settings and the project's path, so Metro must not reuse them after either has changed.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
config.cacheVersion = JSON.stringify([__dirname, ...settings.sort()]);

module.exports = config;
