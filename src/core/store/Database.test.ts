/*
 * Checks the stored form of records and boxes, from the bytes of one record to the recovery of a
 * damaged file. A new `Database` has no box open yet, so opening one there reads what
 * `localStorage` holds, as after a restart. A change is saved one microtask later, which is why
 * the tests await a resolved promise before they look at the storage.
 */
import { expect, test, vi } from "vitest";
import { Database } from "./Database";
import { recordAdapter } from "./recordAdapter";
import { AppUtilsRecordAdapter, TokenRecordAdapter, WatchListBoxRecordAdapter } from "./recordAdapters";
import { ByteReader, ByteWriter, NOT_ENOUGH_BYTES } from "./valueCodec";

function bytesOf(write: (writer: ByteWriter) => void): Uint8Array {
  const writer = new ByteWriter();
  write(writer);
  return writer.take();
}

test("a record is written as its number of fields, then each field's index and value", () => {
  const written = bytesOf((writer) => TokenRecordAdapter.write(writer, { accessToken: "令牌" }));
  const expected = bytesOf((writer) => {
    writer.writeByte(1);
    writer.writeByte(0);
    writer.writeValue("令牌");
  });
  expect(written).toEqual(expected);
});

test("a whole number in a field for reals is written as a real", () => {
  const fund = { code: "000001", fundTypeCode: 5, value: 5, createTime: 1.5, labels: ["稳健"] };
  const bytes = bytesOf((writer) => WatchListBoxRecordAdapter.write(writer, fund));
  const real = bytesOf((writer) => writer.writeReal(5));
  const integer = bytesOf((writer) => writer.writeInteger(5));
  // The bytes 3 and 4 are field indexes: the same 5 must stand as an integer under the first and
  // as a real under the second.
  expect(Buffer.from(bytes).includes(Buffer.from([3, ...integer, 4, ...real]))).toBe(true);
  expect(WatchListBoxRecordAdapter.read(new ByteReader(bytes))).toEqual(fund);
});

test("fields come in any order, and unknown ones are skipped", () => {
  const bytes = bytesOf((writer) => {
    writer.writeByte(3);
    // The value under the unknown index 9 must still be consumed, or the next index would be taken
    // from the wrong byte.
    for (const [index, value] of [
      [2, "青山"],
      [9, true],
      [0, true],
    ] as const) {
      writer.writeByte(index);
      writer.writeValue(value);
    }
  });
  expect(AppUtilsRecordAdapter.read(new ByteReader(bytes))).toEqual({ firstSplash: true, loginUserNames: "青山" });
});

test("a record that is cut off can't be read", () => {
  expect(() => TokenRecordAdapter.read(new ByteReader(new Uint8Array([1])))).toThrow(NOT_ENOUGH_BYTES);
});

test("a box is still there after a restart, and a damaged one keeps the entries before the damage", async () => {
  const box = await new Database().openBox("kept");
  box.put("first", { list: [1, 2.5, null] });
  box.put("second", "二");
  await Promise.resolve();
  expect((await new Database().openBox("kept")).get("first")).toEqual({ list: [1, 2.5, null] });

  const warning = vi.spyOn(console, "warn").mockImplementation(() => {});
  const stored = localStorage.getItem("box/kept") as string;
  // The last four base64 characters hold one to three bytes, which belong to "second". Its length
  // then promises more bytes than are left, so reading ends there.
  localStorage.setItem("box/kept", stored.slice(0, -4));
  const damaged = await new Database().openBox("kept");
  expect(damaged.keys()).toEqual(["first"]);
  expect(warning).toHaveBeenCalledOnce();
});

test("values cleared on a full disk don't come back, and new ones are stored as soon as there is room", async () => {
  const keysOf = async () => (await new Database().openBox("full")).keys();
  const box = await new Database().openBox("full");
  box.put("token", "1");
  await Promise.resolve();
  const warning = vi.spyOn(console, "warn").mockImplementation(() => {});
  const disk = vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new Error("No space left on device");
  });
  // Clearing deletes the file instead of writing an empty one, so it works while `setItem` throws.
  box.clear();
  await Promise.resolve();
  expect(await keysOf()).toEqual([]);
  box.put("next", "2");
  await vi.waitFor(() => expect(warning).toHaveBeenCalledOnce());
  disk.mockRestore();
  // The failed save left "next" in memory, and a save writes the whole box, so this change stores
  // both.
  box.put("last", "3");
  await Promise.resolve();
  expect(await keysOf()).toEqual(["last", "next"]);
});

test("the other records can be read if one is damaged", async () => {
  const adapter = recordAdapter(5, { accessToken: "text" });
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const box = await new Database().openTypedBox("tokens", adapter);
  for (const key of ["a", "b", "c"]) box.put(key, { accessToken: key });
  await Promise.resolve();
  const bytes = Buffer.from(localStorage.getItem("box/tokens") as string, "base64");
  // Overwrites the second entry between its key "b" and its value "b". The type id becomes 0xee,
  // or 238, which has no adapter, while the length before the entry stays intact, so reading goes
  // on with "c".
  bytes.fill(0xee, bytes.indexOf("b") + 1, bytes.lastIndexOf("b"));
  localStorage.setItem("box/tokens", bytes.toString("base64"));
  const database = new Database();
  // Reading looks up the adapter by the stored type id, not the one passed to `openTypedBox`, so
  // it must be registered first.
  database.registerAdapter(adapter);
  expect((await database.openTypedBox("tokens", adapter)).keys()).toEqual(["a", "c"]);
});
