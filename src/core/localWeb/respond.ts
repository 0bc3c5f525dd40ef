/** Completes with a file in static/web/, or with `undefined` if there is none at this path. */
export type ReadWebFile = (path: string) => Promise<Uint8Array | undefined>;

export interface WebReply {
  status: 200 | 404;
  contentType?: string;
  body: Uint8Array;
}

const contentTypes: Record<string, string> = {
  html: "text/html",
  xhtml: "application/xhtml+xml",
  js: "application/javascript",
  css: "text/css",
  png: "image/png",
  jpg: "image/jpeg",
  jpeg: "image/jpeg",
  gif: "image/gif",
  bmp: "image/bmp",
  webp: "image/webp",
  svg: "image/svg+xml",
  wav: "video/wav",
  mp3: "audio/mpeg3",
  "3gp": "video/3gpp",
  avi: "video/avi",
  mov: "video/quicktime",
  mp4: "video/mp4",
  flv: "video/x-flv",
  webm: "video/webm",
  rar: "application/x-rar-compressed",
  txt: "text/plain",
  zip: "application/zip",
  tar: "application/x-tar",
  wasm: "application/wasm",
};

/**
 * Returns the reply to a GET request for a file in static/web/. A path that ends with a slash means the folder's
 * index.html.
 */
export async function respond(path: string, readFile: ReadWebFile): Promise<WebReply> {
  const file = fileOf(path);
  const body = file === undefined ? undefined : await readFile(file);
  if (!file || !body) return { status: 404, contentType: "text/plain", body: new TextEncoder().encode("Not found") };
  return { status: 200, contentType: contentTypeOf(file), body };
}

/** Returns the path inside static/web/, or `undefined` if it would lead out of that folder or can't be decoded. */
function fileOf(path: string): string | undefined {
  try {
    const segments = path.split("/").filter(Boolean).map(decodeURIComponent);
    if (segments.some((segment) => segment === ".." || /[/\\\0]/.test(segment))) return undefined;
    return (path.endsWith("/") ? [...segments, "index.html"] : segments).join("/");
  } catch {
    return undefined;
  }
}

/** Returns the content type for a file's extension, or `undefined` if the extension is missing or isn't listed. */
function contentTypeOf(file: string): string | undefined {
  const name = file.slice(file.lastIndexOf("/") + 1);
  return name.includes(".") ? contentTypes[name.slice(name.lastIndexOf(".") + 1)] : undefined;
}
