import { createHash } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { root, runPackage } from "./setup.mjs";
import { splitSharedBundle } from "./sharedBundles.mjs";

const quiet = { CI: "1", EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1" };
const sources = [
  "src",
  "static",
  "public",
  "dev/host",
  "index.ts",
  "app.json",
  "metro.config.js",
  "scripts/asyncRequire.js",
  "scripts/build.mjs",
  "scripts/sharedBundles.mjs",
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

/** Exports the app for the browser into dist/, unless the export there is of the present sources. */
export function buildForBrowser() {
  const marker = join(root, "dist/.built-from");
  const sourcesNow = fingerprint(sources);
  if (existsSync(marker) && readFileSync(marker, "utf8") === sourcesNow) return;
  // A browser has no native code and no back-end of its own: it gets the simulated ones.
  const world = { EXPO_PUBLIC_SIMULATED_WORLD: "1", EXPO_PUBLIC_ENVIRONMENT: "4" };
  // Beside the old export, which may be in use until the new one is whole.
  const fresh = `.cache/web-${process.pid}`;
  runPackage("expo", ["export", "--platform", "web", "--output-dir", fresh], { ...quiet, ...world });
  splitSharedBundle(join(root, fresh));
  drawWithApp(join(root, fresh, "index.html"));
  writeFileSync(join(root, fresh, ".built-from"), sourcesNow);
  rmSync(join(root, "dist"), { recursive: true, force: true });
  renameSync(join(root, fresh), join(root, "dist"));
}

/** Lets a browser wait for the app with its first frame, which would be an empty one. Only what the head names can. */
function drawWithApp(page) {
  const html = readFileSync(page, "utf8");
  const scripts = html.match(/<script src="\/_expo.*?<\/script>/g);
  const others = scripts.reduce((rest, script) => rest.replace(script, ""), html);
  const blocking = scripts.map((script) => script.replace(" defer", ' defer blocking="render"')).join("");
  writeFileSync(page, others.replace("</head>", `${blocking}</head>`));
}

/** Bundles the app for Android and iOS as it would ship, into .cache/phones/. */
export function buildForPhones() {
  const platforms = ["--platform", "android", "--platform", "ios"];
  runPackage("expo", ["export", ...platforms, "--output-dir", ".cache/phones"], quiet);
  const bundles = readdirSync(join(root, ".cache/phones/_expo"), { recursive: true }).filter((file) =>
    file.endsWith(".hbc"),
  );
  const simulated = bundles.filter((file) =>
    readFileSync(join(root, ".cache/phones/_expo", file)).includes("simulatedHost"),
  );
  if (simulated.length > 0) throw new Error(`The simulated phone is in what would ship: ${simulated.join(", ")}`);
}

/** Bundles the app as the played phones in tests/phone/ run it, unless the bundle there is of the present sources. */
export function buildForPlayedPhone(system) {
  const bundle = join(root, `.cache/phones/${system}.js`);
  const marker = `${bundle}.built-from`;
  const sourcesNow = fingerprint([...sources, "tests/phone/app"]);
  if (existsSync(marker) && readFileSync(marker, "utf8") === sourcesNow) return;
  mkdirSync(dirname(bundle), { recursive: true });
  const plain = ["--dev", "false", "--minify", "false", "--bytecode", "false"];
  const entry = ["--entry-file", "tests/phone/app/main.ts", "--bundle-output", bundle];
  runPackage("expo", ["export:embed", "--platform", system, ...plain, ...entry], quiet);
  writeFileSync(marker, sourcesNow);
}
