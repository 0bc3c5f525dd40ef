import { expect, test } from "vitest";
import { fromBase64 } from "@/core/base64";
import { phone } from "../../../tests/phone";
import { worldAt } from "../../../tests/world";
import { documentFiles } from "./documentFiles";
import { downloadPdf } from "./downloadPdf";

const world = worldAt(location.origin);
const agreement = `${location.origin}/files/documents/userAgreement.pdf`;
const rules = `${location.origin}/files/documents/remittanceProtocol.pdf`;

test("keeps each document in a file of its own", async () => {
  const [one, two] = [await downloadPdf(agreement), await downloadPdf(rules)];
  const [first, second] = await Promise.all([one, two].map(documentFiles.readBase64));
  expect(first).not.toBe(second);
  expect(new TextDecoder().decode(fromBase64(first ?? "").subarray(0, 5))).toBe("%PDF-");
});

test.each([
  ["an error page with a status of success", { status: 200, body: "<html>维护中</html>" }],
  ["a document that comes with an error", { status: 500, body: "%PDF-1.4" }],
])("rejects %s, and reports it to the phone's log", async (_, reply) => {
  phone().pluginCalls.length = 0;
  await world.reply({ path: "/notice.pdf", ...reply });
  await expect(downloadPdf(`${location.origin}/api/notice.pdf`)).rejects.toThrow();
  expect(JSON.stringify(phone().pluginCalls)).toContain("failure-downloadPdf-");
});

test("downloads nothing without an address", async () => {
  expect(await downloadPdf("")).toBe("");
});
