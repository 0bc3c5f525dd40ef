const { getDefaultConfig } = require("expo/metro-config");
require("tsx/cjs");
const { livingWorld } = require("./dev/server/livingWorld");
const examples = require("./src/core/config/examples.json");

const config = getDefaultConfig(__dirname);

// The same server that serves the app plays everything the app talks to.
config.server.enhanceMiddleware = (metro) => livingWorld(metro);

// Files that the PDF library asks for by name.
config.resolver.assetExts.push("bcmap", "wasm");

// Modules run when they are first used, not all at the start.
config.transformer.getTransformOptions = async (_entries, { dev, platform }) => {
  if (!dev && platform !== "web") assertSettings();
  return { transform: { inlineRequires: true, nonInlinedRequires: ["expo", "expo-modules-core"] } };
};

/** What is made for phones ships: it isn't built with the examples. */
function assertSettings() {
  const missing = Object.keys(examples).filter((name) => !process.env[name]);
  if (missing.length > 0) throw new Error(`A release needs ${missing.join(", ")}: see docs/release.md`);
}

// Into the modules that Metro keeps for the next build, the settings of this one are written, and where the project lies.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
config.cacheVersion = JSON.stringify([__dirname, ...settings.sort()]);

module.exports = config;
