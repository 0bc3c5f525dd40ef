import { toBase64 } from "@/core/base64";
import type { DocumentFiles } from "./documentFiles";

/** A browser keeps documents in memory, under addresses that links can lead to as well. */
export const documentFiles: DocumentFiles = {
  async keep(_name, bytes) {
    return URL.createObjectURL(new Blob([bytes as BlobPart], { type: "application/pdf" }));
  },
  async readBase64(path) {
    const reply = await fetch(path);
    return toBase64(new Uint8Array(await reply.arrayBuffer()));
  },
};
