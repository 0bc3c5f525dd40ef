import type { NativeCode } from "../NativeCode";

interface Body {
  string?: string;
  /** A data URL with the body. */
  uri?: string;
  formData?: { fieldName: string; string?: string; uri?: string; name?: string; type?: string }[];
}

interface Request {
  method: string;
  url: string;
  headers: Record<string, string>;
  data?: Body;
  responseType: string;
  timeout: number;
}

/** React Native's network modules. Their requests are really sent, to the simulated servers. */
export const network: NativeCode = ({ system, disk, clock, emit }) => {
  const running = new Map<number, AbortController>();
  const blobs = new Map<string, Buffer>();
  let lastId = 0;

  /** Returns a request's body. Uploaded files are read from the simulated phone's disk. */
  function bodyOf({ string, uri, formData }: Body = {}): string | FormData | undefined {
    if (uri) return Buffer.from(uri.replace(/^data:.*,/, ""), "base64").toString();
    if (!formData) return string;
    const form = new FormData();
    for (const { fieldName, string: text = "", uri, name, type } of formData) {
      const file = uri && disk.files.get(uri);
      if (file instanceof Uint8Array) form.append(fieldName, new Blob([new Uint8Array(file)], { type }), name);
      else form.append(fieldName, text);
    }
    return form;
  }

  function answerIn(type: string, bytes: Buffer): unknown {
    if (type !== "blob") return bytes.toString(type === "base64" ? "base64" : "utf8");
    const blobId = String(blobs.size);
    blobs.set(blobId, bytes);
    return { blobId, offset: 0, size: bytes.length };
  }

  async function send(id: number, { method, url, headers, data, responseType, timeout }: Request): Promise<void> {
    const control = new AbortController();
    running.set(id, control);
    const limit = timeout && clock.after(timeout, () => control.abort());
    try {
      const ask = () => fetch(url, { method, headers, body: bodyOf(data), signal: control.signal });
      // When the connection breaks, Android sends a request again, unless the body is a data URL or a form.
      const triesAgain = system === "android" && !data?.uri && !data?.formData;
      const response = await (triesAgain ? ask().catch(ask) : ask());
      const bytes = Buffer.from(await response.arrayBuffer());
      if (!running.has(id)) return;
      emit("didReceiveNetworkResponse", [id, response.status, Object.fromEntries(response.headers), url]);
      emit("didReceiveNetworkData", [id, answerIn(responseType, bytes)]);
      emit("didCompleteNetworkResponse", [id, "", false]);
    } catch (error) {
      if (running.has(id)) emit("didCompleteNetworkResponse", [id, String(error), control.signal.aborted]);
    } finally {
      running.delete(id);
      if (limit) clock.cancel(limit);
    }
  }

  const sendRequest = {
    android: (
      method: string,
      url: string,
      id: number,
      headers: [string, string][],
      data: Body,
      responseType: string,
      _isIncremental: boolean,
      timeout: number,
    ) => {
      clock.hold(send(id, { method, url, headers: Object.fromEntries(headers), data, responseType, timeout }));
    },
    ios: (request: Request, tellId: (id: number) => void) => {
      lastId++;
      tellId(lastId);
      clock.hold(send(lastId, request));
    },
  };

  return {
    Networking: {
      sendRequest: sendRequest[system],
      abortRequest(id: number) {
        running.get(id)?.abort();
        running.delete(id);
      },
      clearCookies: (tell: (isDone: boolean) => void) => tell(true),
    },
    BlobModule: {
      getConstants: () => ({ BLOB_URI_SCHEME: "blob", BLOB_URI_HOST: "phone" }),
      addNetworkingHandler() {},
      release: (id: string) => blobs.delete(id),
    },
    FileReaderModule: {
      readAsText: async ({ blobId }: { blobId: string }) => blobs.get(blobId)?.toString("utf8"),
      readAsDataURL: async ({ blobId }: { blobId: string }) =>
        `data:application/octet-stream;base64,${blobs.get(blobId)?.toString("base64")}`,
    },
    WebSocketModule: {},
  };
};
