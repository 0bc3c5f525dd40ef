import axios from "axios";
import { reported } from "@/core/reportFailure";
import { documentFiles } from "./documentFiles";

const TIME_OUT = 30_000;

/** Fetches a document and completes with the path of its file; without an address that is "". */
export async function downloadPdf(address: string | undefined): Promise<string> {
  return address ? reported("downloadPdf", download(address)) : "";
}

async function download(address: string): Promise<string> {
  const { data } = await axios.get<ArrayBuffer>(address, { responseType: "arraybuffer", timeout: TIME_OUT });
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
