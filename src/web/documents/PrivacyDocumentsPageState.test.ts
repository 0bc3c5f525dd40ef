import { beforeEach, expect, test, vi } from "vitest";
import { worldAt } from "../../../tests/world";
import { PrivacyDocumentsPageState } from "./PrivacyDocumentsPageState";

const world = worldAt(location.origin);

beforeEach(() => world.reset());

test("two quick taps download a document once, and a file that isn't a PDF is rejected", async () => {
  const state = new PrivacyDocumentsPageState();
  state.start();
  await vi.waitFor(() => expect(state.documents.value?.length).toBeGreaterThan(0));
  const [document] = state.documents.value ?? [];
  const downloads = await Promise.all([state.download(document ?? {}), state.download(document ?? {})]);
  expect(downloads).toEqual([expect.any(String), undefined]);
  expect(await state.download({ url: `${location.origin}/files/web/poster.png` })).toBeUndefined();
  expect(await state.download(document ?? {})).toBeDefined();
});
