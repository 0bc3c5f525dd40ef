import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { root, run, runPackage } from "./setup.mjs";

// These builds are only for development and tests, so they use example settings. A release uses .env.production.
const settings = JSON.parse(readFileSync(join(root, "src/core/config/examples.json"), "utf8"));
const quiet = { CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1", EXPO_NO_DOTENV: "1", ...settings };
const sources = [
  "src",
  "static",
  "public",
  "dev/host",
  "index.ts",
  "app.json",
  "metro.config.js",
  "scripts/build.mjs",
  "package-lock.json",
];

function fingerprint(sources) {
  const hash = createHash("sha256");
  const add = (path) => hash.update(path).update(readFileSync(join(root, path)));
  for (const source of sources) {
    if (source.includes(".")) add(source);
    else if (existsSync(join(root, source))) {
      const files = readdirSync(join(root, source), { recursive: true, withFileTypes: true });
      const paths = files.filter((file) => file.isFile()).map((file) => join(file.parentPath, file.name));
      for (const path of paths.sort()) add(path.slice(root.length + 1));
    }
  }
  return hash.digest("hex");
}

/** Exports the app for the browser into dist/, unless dist/ was made from the current files already. */
export function buildForBrowser() {
  const marker = join(root, "dist/.built-from");
  const sourcesNow = fingerprint(sources);
  if (existsSync(marker) && readFileSync(marker, "utf8") === sourcesNow) return;
  // A browser has neither the phone's native code nor a back-end, so both are simulated.
  const world = { EXPO_PUBLIC_SIMULATED_WORLD: "1", EXPO_PUBLIC_ENVIRONMENT: "4" };
  // The old export may be in use, so it stays until the new one is complete.
  const fresh = `.cache/web-${process.pid}`;
  runPackage("expo", ["export", "--platform", "web", "--output-dir", fresh], { ...quiet, ...world });
  drawWithApp(join(root, fresh, "index.html"));
  writeFileSync(join(root, fresh, ".built-from"), sourcesNow);
  rmSync(join(root, "dist"), { recursive: true, force: true });
  renameSync(join(root, fresh), join(root, "dist"));
}

/**
 * Makes the browser wait for the app's scripts before it draws its first frame, which would be empty. This only works
 * for scripts in the page's head.
 */
function drawWithApp(page) {
  const html = readFileSync(page, "utf8");
  const scripts = html.match(/<script src="\/_expo.*?<\/script>/g);
  const others = scripts.reduce((rest, script) => rest.replace(script, ""), html);
  const blocking = scripts.map((script) => script.replace(" defer", ' defer blocking="render"')).join("");
  writeFileSync(page, others.replace("</head>", `${blocking}</head>`));
}

/** Bundles the app for Android and iOS like a release. Throws if a bundle contains the simulated phone. */
export function buildForPhones() {
  for (const system of ["android", "ios"]) {
    const compiled = compileForPhone(system, "index.ts", "shipped");
    if (readFileSync(compiled).includes("simulatedHost")) {
      throw new Error(`The simulated phone is in what would ship: ${compiled}`);
    }
  }
}

/**
 * Bundles the code that starts with `entry` into .cache/phones/, and returns the bytecode file that a phone runs. Returns
 * the bundle itself on Linux machines with an ARM processor, because Hermes has no compiler for them.
 */
export function compileForPhone(system, entry, name) {
  const bundle = bundleForPhone(system, entry, name);
  if (process.platform === "linux" && process.arch !== "x64") {
    console.log(`The bundle for ${system} isn't compiled, because Hermes has no compiler for this machine.`);
    return bundle;
  }
  const folder = process.platform === "darwin" ? "osx-bin" : "linux64-bin";
  const compiler = join(root, "node_modules/hermes-compiler/hermesc", folder, "hermesc");
  const bytecode = bundle.replace(/js$/, "hbc");
  run(compiler, ["-w", "-O", "-emit-binary", "-out", bytecode, bundle]);
  return bytecode;
}

/** Bundles the app for the simulated phones of tests/phone/. */
export function buildForSimulatedPhone(system) {
  bundleForPhone(system, "tests/phone/app/main.ts", "simulated");
}

/**
 * Bundles the code that starts with `entry`, unless its files are unchanged. All bundles have the same options, so that
 * Metro can reuse most of an earlier one.
 */
function bundleForPhone(system, entry, name) {
  const folder = join(root, ".cache/phones", name);
  const bundle = join(folder, `${system}.js`);
  const marker = join(folder, `.${system}-built-from`);
  const sourcesNow = fingerprint([...sources, "tests/phone/app", entry]);
  if (existsSync(marker) && readFileSync(marker, "utf8") === sourcesNow) return bundle;
  mkdirSync(folder, { recursive: true });
  const plain = ["--dev", "false", "--minify", "false", "--bytecode", "false"];
  const files = ["--entry-file", entry, "--bundle-output", bundle];
  runPackage("expo", ["export:embed", "--platform", system, ...plain, ...files], quiet);
  writeFileSync(marker, sourcesNow);
  return bundle;
}
