import { createHash } from "node:crypto";
import { readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const BUNDLES = "/_expo/static/js/web/";

/**
 * The exporter puts all that several bundles need into one more, for which the first page would have to wait. In its
 * place each module that is imported later gets a bundle with what it needs of that, and the app's page says which.
 */
export function splitSharedBundle(folder) {
  const files = readdirSync(join(folder, BUNDLES)).filter((file) => file.endsWith(".js"));
  const bundles = new Map(files.map((file) => [file, modulesIn(readFileSync(join(folder, BUNDLES, file), "utf8"))]));
  const common = files.find((file) => file.startsWith("__common-"));
  const page = join(folder, "index.html");
  const html = readFileSync(page, "utf8");
  const script = `<script src="${BUNDLES}${common}" defer></script>`;
  if (!html.includes(script)) throw new Error("The exported bundles have another form than expected");

  const modules = new Map([...bundles.values()].flat().map((module) => [module.id, module]));
  const shared = new Set(bundles.get(common).map(({ id }) => id));
  const atStart = files.filter((file) => html.includes(file) && file !== common).flatMap((file) => bundles.get(file));
  const importedLater = new Set([
    ...[...modules.values()].flatMap(({ imports }) => imports),
    ...atStart.flatMap(({ needs }) => needs).filter((id) => shared.has(id)),
  ]);

  const addresses = {};
  for (const id of importedLater) {
    const code = [...allNeededBy(id, modules)]
      .filter((needed) => shared.has(needed))
      .map((needed) => modules.get(needed).code);
    if (code.length > 0) addresses[id] = writeBundle(folder, code.join(""));
  }
  rmSync(join(folder, BUNDLES, common));
  writeFileSync(page, html.replace(script, `<meta name="shared-bundles" content='${JSON.stringify(addresses)}'>`));
}

/** Each module's code ends with its number and the numbers of what it needs; `paths` has what it imports later. */
function modulesIn(bundle) {
  return bundle
    .split(/^(?=__d\()/m)
    .filter((code) => code.startsWith("__d("))
    .map((code) => {
      const [, id, numbers] = /,(\d+),(\[[\d,]*\]|\{"0":.*\})\);\s*(?:__r\(\d+\);\s*)*$/.exec(code);
      const { paths = {}, ...needs } = JSON.parse(numbers);
      return {
        id: Number(id),
        code,
        needs: Object.values(needs).filter((need) => !(need in paths)),
        imports: Object.keys(paths).map(Number),
      };
    });
}

function allNeededBy(id, modules, found = new Set()) {
  if (found.has(id)) return found;
  found.add(id);
  for (const need of modules.get(id)?.needs ?? []) allNeededBy(need, modules, found);
  return found;
}

function writeBundle(folder, code) {
  const address = `${BUNDLES}shared-${createHash("md5").update(code).digest("hex")}.js`;
  writeFileSync(join(folder, address), code);
  return address;
}
