import { spawnSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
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

/** Installs the packages unless those of the present lock file are there. */
export function installPackages() {
  const lock = createHash("sha256")
    .update(readFileSync(join(root, "package-lock.json")))
    .digest("hex");
  const marker = join(root, "node_modules/.installed-lock");
  if (existsSync(marker) && readFileSync(marker, "utf8") === lock) return;
  console.log("Installing packages…");
  run("npm", ["ci", "--no-audit", "--no-fund"]);
  writeFileSync(marker, lock);
}

function onPath(name) {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return folders.map((folder) => join(folder, name)).find((file) => existsSync(file));
}

/** The machine's own browser or the test tool's: the first that runs, for which it needs the system's libraries. */
async function findBrowser() {
  const { chromium } = await import("playwright-core");
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  const candidates = [process.env.CHROMIUM, ...names.map(onPath), chromium.executablePath()];
  return candidates.find((file) => file && spawnSync(file, ["--version"]).status === 0);
}

/** Finds the browser for the tests and names it in CHROMIUM. Where there is none it is installed. */
export async function installBrowser() {
  let browser = await findBrowser();
  if (!browser) {
    console.log("Installing Chromium…");
    spawnSync(join(root, "node_modules/.bin/playwright-core"), ["install", "chromium"], { cwd: root });
    browser = await findBrowser();
  }
  if (!browser && onPath("apt-get")) {
    const [command, ...words] = process.getuid?.() === 0 ? ["apt-get"] : ["sudo", "apt-get"];
    run(command, [...words, "update"]);
    run(command, [...words, "install", "-y", "chromium", "fonts-noto-cjk"]);
    browser = await findBrowser();
  }
  if (!browser) throw new Error("No Chromium found: install one, or name it in the variable CHROMIUM");
  process.env.CHROMIUM = browser;
}
