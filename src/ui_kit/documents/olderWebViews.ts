/** Adds functions for pdf.js that web views from Chrome 80 to 97 lack. Many phones never update their web view. */

type Indexed = { [index: number]: unknown; length: number };

function provide(owner: object, name: string, value: unknown): void {
  if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
}

for (const { prototype } of [Array, String, Object.getPrototypeOf(Uint8Array)]) {
  provide(prototype, "at", function (this: Indexed, index: number) {
    return this[index < 0 ? this.length + index : index];
  });
}
provide(String.prototype, "replaceAll", function (this: string, part: string | RegExp, by: string) {
  return typeof part === "string" ? this.split(part).join(by) : this.replace(part, by);
});
provide(Element.prototype, "replaceChildren", function (this: Element, ...children: Node[]) {
  this.textContent = "";
  this.append(...children);
});
provide(globalThis, "structuredClone", copyOf);

/** Copies lists and objects, because pdf.js changes them after passing them on. */
function copyOf(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copyOf);
  if (value instanceof Map) return new Map(copyOf([...value]) as [unknown, unknown][]);
  if (Object.prototype.toString.call(value) !== "[object Object]") return value;
  return Object.fromEntries(Object.entries(value as object).map(([name, part]) => [name, copyOf(part)]));
}
