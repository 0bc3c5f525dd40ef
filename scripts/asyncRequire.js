const asyncRequire = require("expo/internal/async-require-module");

/**
 * Loads what the app imports later. In an exported app for the browser, what several of these bundles have in
 * common is one more, which the start does without; its page names it (see build.mjs). It is loaded before the
 * first bundle that may need it, or once the start has settled.
 */
const START_HAS_SETTLED = 2_000;
const address = globalThis.document?.querySelector("meta[name=shared-bundle]")?.getAttribute("content");
let shared;

function loadShared() {
  shared ??= globalThis.__loadBundleAsync(address).catch((error) => {
    shared = undefined;
    throw error;
  });
  return shared;
}

if (address) setTimeout(() => loadShared().catch(() => {}), START_HAS_SETTLED);

module.exports = address ? (...request) => loadShared().then(() => asyncRequire(...request)) : asyncRequire;
