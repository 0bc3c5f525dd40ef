import { toBase64 } from "@/core/base64";
import type { DocumentFiles } from "./documentFiles";

/** Keeps documents in the browser's memory. Their paths are addresses that links can open too. */
export const documentFiles: DocumentFiles = {
  async keep(_name, bytes) {
    return URL.createObjectURL(new Blob([bytes as BlobPart], { type: "application/pdf" }));
  },
  async readBase64(path) {
    const reply = await fetch(path);
    return toBase64(new Uint8Array(await reply.arrayBuffer()));
  },
};
