import axios from "axios";
import { withStallTimeout } from "@/core/net/withStallTimeout";
import { reported } from "@/core/reportFailure";
import { documentFiles } from "./documentFiles";

/** In milliseconds. A download fails if no data has come for this long. Otherwise it may take any time. */
const STANDSTILL = 30_000;

/** Downloads a document and completes with the path of its file, or with "" if there is no address. */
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

/** Looks at the content, because an error page may have the status of a success. */
function isPdf(bytes: Uint8Array): boolean {
  return String.fromCharCode(...bytes.subarray(0, 4)) === "%PDF";
}

function fileNameOf(address: string): string {
  return `${address.replace(/[^A-Za-z0-9]+/g, "_").slice(-120)}.pdf`;
}
