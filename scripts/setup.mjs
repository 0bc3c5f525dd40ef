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

function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  return ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"].map(onPath).find(Boolean);
}

/** The browser for tests: the machine's own, the test tool's, or the one among the system's packages. */
export async function installBrowser() {
  const { chromium } = await import("playwright-core");
  const find = () => findBrowser() ?? (existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined);
  if (!find()) {
    console.log("Installing Chromium…");
    const fetched = spawnSync(join(root, "node_modules/.bin/playwright-core"), ["install", "chromium"], { cwd: root });
    if (fetched.status !== 0 && onPath("apt-get")) {
      const apt = process.getuid?.() === 0 ? ["apt-get"] : ["sudo", "apt-get"];
      run(apt[0], [...apt.slice(1), "update"]);
      run(apt[0], [...apt.slice(1), "install", "-y", "chromium", "fonts-noto-cjk"]);
    }
  }
  const browser = find();
  if (!browser) throw new Error("No Chromium found: install one, or name it in the variable CHROMIUM");
  process.env.CHROMIUM = browser;
}
