import { expect, test, vi } from "vitest";
import { forgetSentPhotos } from "./photoFiles";
import { pickPhoto, qualityFor, sendPhoto } from "./photos";

const album = vi.hoisted(() => ({ mimeType: "" }));
vi.mock("expo-image-picker", () => ({
  launchImageLibraryAsync: async () => ({
    assets: [{ uri: "data:,as-taken", width: 30, height: 40, fileSize: 8, ...album }],
  }),
  UIImagePickerPreferredAssetRepresentationMode: {},
}));
vi.mock("expo-image-manipulator", () => {
  const saveAsync = async ({ format }: { format: string }) => ({ uri: `data:,${format}`, width: 40, height: 30 });
  const manipulate = () => ({ renderAsync: async () => ({ saveAsync }) });
  return { ImageManipulator: { manipulate }, SaveFormat: { JPEG: "jpeg" } };
});

vi.mock("./photoFiles", async (original) => ({
  ...(await original<typeof import("./photoFiles")>()),
  forgetSentPhotos: vi.fn(async () => {}),
}));

test("the files of a photo are deleted even if it couldn't be sent", async () => {
  vi.mocked(forgetSentPhotos).mockClear();
  const send = () => Promise.reject(new Error());
  await expect(sendPhoto({ uri: "data:,", width: 1, height: 1, size: 1 }, 1, send)).rejects.toThrow();
  expect(forgetSentPhotos).toHaveBeenCalledOnce();
});

test.each([
  ["image/jpeg", { uri: "data:,as-taken", width: 30, height: 40, size: 8 }],
  ["image/heic", { uri: "data:,jpeg", width: 40, height: 30, size: 4 }],
])("a photo of the type %s is returned in a common format", async (mimeType, photo) => {
  album.mimeType = mimeType;
  expect(await pickPhoto()).toEqual(photo);
});

test.each([
  [1_024_001, 99],
  [2_048_000, 50],
  [3_000_000, 34],
  [10_240_000, 10],
])("a photo of %i bytes keeps %i percent of its quality", (size, quality) => {
  expect(qualityFor(size, 1_024_000)).toBe(quality);
});
