const { getDefaultConfig } = require("expo/metro-config");
require("tsx/cjs");
const { outsideWorld } = require("./dev/server/outsideWorld");

const config = getDefaultConfig(__dirname);

// The same server that serves the app plays everything the app talks to.
config.server.enhanceMiddleware = (metro) => outsideWorld(metro);

// Files that the PDF library asks for by name.
config.resolver.assetExts.push("bcmap", "wasm");

module.exports = config;
