import { statSync } from "node:fs";
import { join } from "node:path";
import type { Middleware } from "../backend/HttpExchange";

const PROJECT = join(__dirname, "../..");

const loadedFrom = (folder: string) =>
  Object.keys(require.cache).filter((file) => file.startsWith(join(PROJECT, folder, "/")));

const hasChangedSince = (time: number) =>
  loadedFrom("dev").some((file) => (statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0) > time);

/**
 * Returns the simulated servers of `npm start`. Their code is loaded at the first request, so that bundling needn't
 * wait for it. After a change in dev/, the code is loaded again.
 */
export function livingWorld(app: Middleware): Middleware {
  let world: Middleware | undefined;
  let begunAt = 0;
  return (request, response, next) => {
    if (hasChangedSince(begunAt)) world = undefined;
    if (!world) {
      begunAt = Date.now();
      world = loadAnew().outsideWorld(app);
    }
    world(request, response, next);
  };
}

function loadAnew(): typeof import("./outsideWorld") {
  for (const file of [...loadedFrom("dev"), ...loadedFrom("src")]) delete require.cache[file];
  return require("./outsideWorld");
}
