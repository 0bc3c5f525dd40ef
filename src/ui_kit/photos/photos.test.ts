import { expect, test, vi } from "vitest";
import { qualityFor } from "./photos";

vi.mock("expo-image-manipulator", () => ({}));
vi.mock("expo-image-picker", () => ({}));

test.each([
  [1_024_001, 99],
  [2_048_000, 50],
  [3_000_000, 34],
  [10_240_000, 10],
])("a picture of %i bytes keeps %i percent of its quality", (size, quality) => {
  expect(qualityFor(size, 1_024_000)).toBe(quality);
});
