import { Asset } from "expo-asset";
import gb from "pdfjs-dist/cmaps/Adobe-GB1-UCS2.bcmap";
import gbEuc from "pdfjs-dist/cmaps/GB-EUC-H.bcmap";
import gbkEuc from "pdfjs-dist/cmaps/GBK-EUC-H.bcmap";
import gbk2k from "pdfjs-dist/cmaps/GBK2K-H.bcmap";
import gbkpEuc from "pdfjs-dist/cmaps/GBKp-EUC-H.bcmap";
import uniGbUcs2 from "pdfjs-dist/cmaps/UniGB-UCS2-H.bcmap";
import uniGbUtf16 from "pdfjs-dist/cmaps/UniGB-UTF16-H.bcmap";
import jbig2 from "pdfjs-dist/wasm/jbig2.wasm";
import openjpeg from "pdfjs-dist/wasm/openjpeg.wasm";
import { documentFiles } from "./documentFiles";

/**
 * Files that only some documents need: character maps for Chinese texts whose font isn't in the document, and decoders
 * for scanned pages.
 */
const resources: Record<string, number> = {
  "Adobe-GB1-UCS2.bcmap": gb,
  "GB-EUC-H.bcmap": gbEuc,
  "GBK2K-H.bcmap": gbk2k,
  "GBK-EUC-H.bcmap": gbkEuc,
  "GBKp-EUC-H.bcmap": gbkpEuc,
  "UniGB-UCS2-H.bcmap": uniGbUcs2,
  "UniGB-UTF16-H.bcmap": uniGbUtf16,
  "jbig2.wasm": jbig2,
  "openjpeg.wasm": openjpeg,
};

export async function readPdfResource(name: string): Promise<string> {
  const resource = resources[name];
  if (resource === undefined) throw new Error(`${name} is not among the resources`);
  const asset = await Asset.fromModule(resource).downloadAsync();
  return documentFiles.readBase64(asset.localUri ?? asset.uri);
}
