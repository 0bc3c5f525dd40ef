import { listReply } from "@/core/net/BaseApi";
import { type RecordOf, record, text } from "@/core/record";
import { get } from "./userCentre";

export const DocumentVO = record({ name: text, type: text, url: text });
export type DocumentVO = RecordOf<typeof DocumentVO>;

export const documentsApi = {
  /** Loads the privacy documents, which say how personal data is treated. */
  listFiles: () => get("/config/file/listFile", listReply(DocumentVO), { fileType: "PRIVACY_POLICY" }),
};
