import { spawnSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { delimiter, join } from "node:path";

export const root = join(import.meta.dirname, "..");

/** Runs a command in the project's folder with its output shown; a failure ends the script. */
export function run(command, args, environment = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    stdio: "inherit",
    env: { ...process.env, ...environment },
  });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

/** Runs a command that a package of the project brings. */
export function runPackage(command, args, environment) {
  run(join(root, "node_modules/.bin", command), args, environment);
}

/** Installs the packages unless those of the lock file are there, whichever of npm's commands has brought them. */
export function installPackages() {
  if (arePackagesThere()) return;
  console.log("Installing packages…");
  run("npm", ["ci", "--no-audit", "--no-fund"]);
}

function arePackagesThere() {
  const { "": _project, ...wanted } = packagesIn("package-lock.json");
  const installed = packagesIn("node_modules/.package-lock.json");
  // Optional ones may be for another system.
  return Object.entries(wanted).every(([path, { version, optional }]) =>
    path in installed ? installed[path].version === version : optional,
  );
}

/** By their folders. npm lists what it has installed as it does what it should. */
function packagesIn(lockFile) {
  const path = join(root, lockFile);
  return existsSync(path) ? JSON.parse(readFileSync(path, "utf8")).packages : {};
}

function onPath(name) {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return folders.map((folder) => join(folder, name)).find((file) => existsSync(file));
}

/** The first of these browsers that runs, for which it needs the system's libraries. */
function running(...browsers) {
  return browsers.find((file) => file && spawnSync(file, ["--version"]).status === 0);
}

/**
 * Names the browser for the tests in CHROMIUM, unless that names one already. It is the test tool's own, in the version
 * of the lock file, so that everybody has the same. The system's is for machines that can't have that one.
 */
export async function installBrowser() {
  const { chromium } = await import("playwright-core");
  const own = chromium.executablePath();
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  const installed = () => running(own, ...names.map(onPath));
  let browser = running(process.env.CHROMIUM, own);
  if (!browser) {
    console.log("Installing Chromium…");
    spawnSync(join(root, "node_modules/.bin/playwright-core"), ["install", "chromium"], { cwd: root });
    browser = installed();
  }
  if (!browser && onPath("apt-get")) {
    // It brings the libraries, too, that the test tool's own may lack.
    const [command, ...words] = process.getuid?.() === 0 ? ["apt-get"] : ["sudo", "apt-get"];
    run(command, [...words, "update"]);
    run(command, [...words, "install", "-y", "chromium"]);
    browser = installed();
  }
  if (!browser) throw new Error("No Chromium found: install one, or name it in the variable CHROMIUM");
  process.env.CHROMIUM = browser;
}
