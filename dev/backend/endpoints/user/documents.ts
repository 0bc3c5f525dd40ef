/*
 * Answers the file list endpoint with the fixed privacy documents, marked as PDF, if `fileType` is
 * "PRIVACY_POLICY", and with an empty list otherwise.
 */
import type { Endpoints } from "../../endpoint";

const privacyDocuments = [
  { name: "岚石基金隐私政策", url: "/files/documents/privacyPolicyAgreement.pdf" },
  { name: "岚石基金用户协议", url: "/files/documents/userAgreement.pdf" },
  { name: "岚石用户生物识别协议", url: "/files/documents/biometricAgreement.pdf" },
];

export function registerDocuments({ get }: Endpoints): void {
  get("/config/file/listFile", ({ params }) =>
    params.fileType === "PRIVACY_POLICY" ? privacyDocuments.map((document) => ({ type: "pdf", ...document })) : [],
  );
}
