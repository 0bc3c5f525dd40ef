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

/** Runs a command of an installed package. */
export function runPackage(command, args, environment) {
  run(join(root, "node_modules/.bin", command), args, environment);
}

/** Installs the packages, unless the versions in the lock file are installed already. */
export function installPackages() {
  if (arePackagesThere()) return;
  console.log("Installing packages…");
  // Without `--include=dev`, npm leaves out the packages for development if NODE_ENV is "production". `npm start`
  // and the tests need them.
  run("npm", ["ci", "--include=dev", "--no-audit", "--no-fund"]);
}

function arePackagesThere() {
  const { "": _project, ...wanted } = packagesIn("package-lock.json");
  const installed = packagesIn("node_modules/.package-lock.json");
  // An optional package may be missing, because it is for another system.
  return Object.entries(wanted).every(([path, { version, optional }]) =>
    path in installed ? installed[path].version === version : optional,
  );
}

/**
 * Returns the packages in a lock file by their folders. Also reads npm's list of the installed packages, which has the
 * same form.
 */
function packagesIn(lockFile) {
  const path = join(root, lockFile);
  return existsSync(path) ? JSON.parse(readFileSync(path, "utf8")).packages : {};
}

function onPath(name) {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return folders.map((folder) => join(folder, name)).find((file) => existsSync(file));
}

/** Returns the first of these browsers that starts. A browser doesn't start if the system lacks its libraries. */
function running(...browsers) {
  return browsers.find((file) => file && spawnSync(file, ["--version"]).status === 0);
}

/**
 * Sets the variable CHROMIUM to the browser for the tests, unless it names one already. Playwright's own browser comes
 * first, because everybody then has the version of the lock file. On machines that can't run Playwright's, the system's
 * browser is used.
 */
export async function installBrowser() {
  const { chromium } = await import("playwright-core");
  const own = chromium.executablePath();
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  const macNames = ["Google Chrome", "Chromium"];
  const onMac = macNames.map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`);
  const installed = () => running(own, ...names.map(onPath), ...onMac);
  let browser = running(process.env.CHROMIUM, own);
  if (!browser) {
    console.log("Installing Chromium… To use an installed browser instead, name its file in the variable CHROMIUM.");
    spawnSync(join(root, "node_modules/.bin/playwright-core"), ["install", "chromium"], { cwd: root });
    browser = installed();
  }
  if (!browser && onPath("apt-get")) {
    // The system's package also installs libraries that Playwright's own browser may need.
    const [command, ...words] = process.getuid?.() === 0 ? ["apt-get"] : ["sudo", "apt-get"];
    run(command, [...words, "update"]);
    run(command, [...words, "install", "-y", "chromium"]);
    browser = installed();
  }
  if (!browser) throw new Error("No Chromium found: install one, or name it in the variable CHROMIUM");
  process.env.CHROMIUM = browser;
}
