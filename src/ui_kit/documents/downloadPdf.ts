import axios from "axios";
import { withStallTimeout } from "@/core/net/withStallTimeout";
import { reported } from "@/core/reportFailure";
import { documentFiles } from "./documentFiles";

/** A document on a slow network may take its time as long as it moves. */
const STANDSTILL = 30_000;

/** Fetches a document and completes with the path of its file; without an address that is "". */
export async function downloadPdf(address: string | undefined): Promise<string> {
  return address ? reported("downloadPdf", download(address)) : "";
}

async function download(address: string): Promise<string> {
  const { data } = await withStallTimeout(STANDSTILL, (signal, onMoved) =>
    axios.get<ArrayBuffer>(address, { responseType: "arraybuffer", signal, onDownloadProgress: onMoved }),
  );
  const bytes = new Uint8Array(data);
  if (!isPdf(bytes)) throw new Error("The reply is no PDF document");
  return documentFiles.keep(fileNameOf(address), bytes);
}

/** An error page, too, may come with a status of success. */
function isPdf(bytes: Uint8Array): boolean {
  return String.fromCharCode(...bytes.subarray(0, 4)) === "%PDF";
}

function fileNameOf(address: string): string {
  return `${address.replace(/[^A-Za-z0-9]+/g, "_").slice(-120)}.pdf`;
}
