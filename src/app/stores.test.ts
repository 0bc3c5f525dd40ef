import { expect, test, vi } from "vitest";

/** Opens the stores as in a new process, with these files left by an earlier one. */
async function startWith(files: Record<string, string>) {
  for (const [name, content] of Object.entries(files)) localStorage.setItem(`box/${name}`, content);
  vi.resetModules();
  const { openStores, whenDatabaseReady } = await import("./stores");
  const { sessionStore } = await import("@/core/store/SessionStore");
  const preferences = await import("@/core/store/preferences");
  openStores();
  await whenDatabaseReady();
  return { sessionStore, preferences };
}

test("the next start keeps the login, a new installation doesn't", async () => {
  (await startWith({})).sessionStore.setToken("token");
  expect((await startWith({})).sessionStore.token).toBe("token");
  expect((await startWith({ preference: "" })).sessionStore.isLoggedIn).toBe(false);
});

test("a consent is kept although the store for secrets fails", async () => {
  const unreadable = { qlo_token_data: "%" };
  (await startWith(unreadable)).preferences.saveAgreedPolicy(true);
  const next = await startWith(unreadable);
  expect(next.preferences.readAgreedPolicy()).toBe(true);
});
