const asyncRequire = require("expo/internal/async-require-module");

/**
 * Loads what the app imports later. In an exported app for the browser some modules need a further bundle, which its
 * page names (see sharedBundles.mjs).
 */
const page = globalThis.document?.querySelector("meta[name=shared-bundles]");
const addresses = page ? JSON.parse(page.getAttribute("content")) : {};

function withSharedBundle(id, paths, ...others) {
  const wanted = [addresses[id], paths?.[id]].filter(Boolean);
  return Promise.all(wanted.map(globalThis.__loadBundleAsync)).then(() => asyncRequire(id, paths, ...others));
}

module.exports = page ? withSharedBundle : asyncRequire;
