/*
 * Runs `respond` on a made-up folder whose files contain their own path, so the body of a reply
 * tells which file was read.
 */
import { expect, test } from "vitest";
import { respond } from "./respond";

const files = ["index.html", "help/index.html", "help/scripts/run.js", "声音.WAV", "LICENSE"];
const readFile = async (path: string) => (files.includes(path) ? new TextEncoder().encode(path) : undefined);

test.each([
  ["/", "index.html", "text/html"],
  ["/help/", "help/index.html", "text/html"],
  ["/help/scripts/run.js", "help/scripts/run.js", "application/javascript"],
  ["/%E5%A3%B0%E9%9F%B3.WAV", "声音.WAV", undefined],
  ["/LICENSE", "LICENSE", undefined],
])("%s returns a file with its type", async (path, file, contentType) => {
  const reply = await respond(path, readFile);
  expect({ ...reply, body: new TextDecoder().decode(reply.body) }).toEqual({ status: 200, contentType, body: file });
});

test.each(["/missing.html", "/help"])("%s isn't found", async (path) => {
  expect(await respond(path, readFile)).toMatchObject({ status: 404 });
});

test.each(["/../index.html", "/help/%2e%2e/index.html", "/help/..%2f..%2findex.html", "/%zz"])(
  "%s can't lead out of the folder",
  async (path) => {
    // This reader finds a file at every path, so the 404 can come only from the check of the path.
    // With `readFile` from above, a path that got through could still give 404.
    expect(await respond(path, async () => new Uint8Array())).toMatchObject({ status: 404 });
  },
);
