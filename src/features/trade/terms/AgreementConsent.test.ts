import { beforeEach, expect, test, vi } from "vitest";
import { toastText } from "../../../../tests/screen";
import { worldAt } from "../../../../tests/world";
import { AgreementConsent } from "./AgreementConsent";

const shown: (() => void)[] = [];
vi.mock("./productSummary", () => ({
  showProductSummaryDialog: (_: string, onConfirm: () => void) => shown.push(onConfirm),
}));

const world = worldAt(location.origin);
const file = (name: string, userPrompt = true) => ({
  textAddress: `${location.origin}/files/documents/${name}.pdf`,
  userPrompt,
});

beforeEach(() => {
  shown.length = 0;
  return world.reset();
});

test("the consent is given once the user has confirmed every document that must be read", async () => {
  const consent = new AgreementConsent(() => [
    file("productSummary"),
    file("investorRights"),
    file("serviceAgreement", false),
  ]);
  await consent.toggle();
  shown[0]?.();
  await vi.waitFor(() => expect(shown).toHaveLength(2));
  expect(consent.isGiven).toBe(false);
  shown[1]?.();
  expect(consent.isGiven).toBe(true);
  for (const isGiven of [false, true]) {
    await consent.toggle();
    expect(consent.isGiven).toBe(isGiven);
  }
  consent.forget();
  await consent.toggle();
  expect([consent.isGiven, shown.length]).toEqual([false, 3]);
});

test("the consent isn't given without documents, or if one can't be loaded", async () => {
  const without = new AgreementConsent(() => []);
  await without.toggle();
  const files = [file("missing")];
  const unreadable = new AgreementConsent(() => files);
  await unreadable.toggle();
  expect([without.isGiven, unreadable.isGiven]).toEqual([false, false]);
  expect(toastText()).toBe("协议文件加载失败，请稍后重试");
  files[0] = file("productSummary");
  await unreadable.toggle();
  expect([shown.length, toastText()]).toEqual([1, ""]);
});
