/*
 * Keeps uploaded pictures in memory and serves them again by number. The upload handlers parse the
 * request with `formOf`, store the file with `keep` and record the returned path on the user.
 * `sendUploadedPicture` later takes the number from the end of such a path. The pictures and their
 * counter are module state, so a restart loses them while paths stored elsewhere would stay.
 */
import { type Endpoints, Refusal } from "../../endpoint";
import type { HttpExchange } from "../../HttpExchange";

interface Picture {
  bytes: Buffer;
  type: string;
}

const MOST_PICTURES = 50;

/** Uploaded pictures by number. Only the latest are kept. */
const pictures = new Map<string, Picture>();
let count = 0;

async function keep(file: unknown): Promise<string> {
  if (!(file instanceof Blob) || file.size === 0) throw new Refusal("A0601", "图片已损坏，请重新选择");
  // Taken before the `await` below, so that uploads running at the same time get different
  // numbers.
  const number = String(++count);
  const type = file.type.startsWith("image/") ? file.type : "image/jpeg";
  pictures.set(number, { bytes: Buffer.from(await file.arrayBuffer()), type });
  // At a count of 51 this drops picture 1. Up to 50 there is no such key, and nothing happens.
  pictures.delete(String(count - MOST_PICTURES));
  return `/files/uploads/${number}`;
}

export async function sendUploadedPicture(exchange: HttpExchange): Promise<void> {
  const picture = pictures.get(exchange.path.split("/").at(-1) ?? "");
  if (picture) exchange.send(200, picture.bytes, { "Content-Type": picture.type });
  else exchange.send(404, "Not found");
}

async function formOf(exchange: HttpExchange): Promise<{ get(name: string): unknown }> {
  // For multipart forms this header carries the boundary, without which `formData` can't split the
  // body.
  const headers = { "Content-Type": exchange.headers["content-type"] ?? "" };
  const form: unknown = await new Response(new Uint8Array(await exchange.body()), { headers }).formData();
  return form as { get(name: string): unknown };
}

export function registerUploads({ get, post }: Endpoints): void {
  post("/upload/user/idcard", async ({ user, exchange }) => {
    const form = await formOf(exchange);
    const url = await keep(form.get("idCard"));
    user.idCardImages[form.get("type") === "1" ? "front" : "back"] = url;
    return { namespace: "idcard", url, publicUrl: url };
  });

  // Returns the data on one side of the user's own identity card, whatever the picture shows.
  post("/user/idcard/ocr", async ({ user, exchange }) => {
    const form = await formOf(exchange);
    const isFront = form.get("type") === "1";
    // If `keep` refuses the file, the assignment doesn't happen and the earlier picture stays.
    user.idCardImages[isFront ? "front" : "back"] = await keep(form.get("file"));
    const { expireDate, ...person } = user.idCard;
    // The front gives everything except the expiry date, the back only a validity range that ends
    // with it.
    return { certificateType: "0", ...(isFront ? person : { expireDate: `20160630-${expireDate}` }) };
  });

  post("/user/avatar/upload", async ({ user, exchange }) => {
    user.avatar = await keep((await formOf(exchange)).get("file"));
    return user.avatar;
  });

  get("/upload/user/latestIdOcr", ({ user: { idCard, idCardImages } }) => ({
    ...idCard,
    faceImgUrl: idCardImages.front,
    backImgUrl: idCardImages.back,
  }));
}
