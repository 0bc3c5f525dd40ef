import { observed } from "@/core/observed";

/** One side of an identity card: the texts on it, its picture, and whether the picture has been uploaded. */
export class CardSide<Texts> {
  texts: Texts | undefined = undefined;
  /** The address of the picture on the phone. After the upload the picture is only kept in memory. */
  photo = "";
  /** The address of the uploaded picture at the back-end. Pictures from the album have none. */
  address = "";
  status: "missing" | "uploading" | "failed" | "ready" = "missing";

  constructor() {
    observed(this);
  }

  /** Uses a picture that was uploaded before. */
  restore(address = ""): void {
    Object.assign(this, { address, status: address === "" ? "missing" : "ready" });
  }

  /** Uses a picture from the album. The back-end has already read its texts. */
  recognised(texts: Texts, photo: string): void {
    Object.assign(this, { texts, photo, address: "", status: "ready" });
  }

  /** Uses a picture from the phone's scanner, which has read its texts. The picture still has to be uploaded. */
  scanned(texts: Texts, photo: string): void {
    Object.assign(this, { texts, photo, address: "", status: "missing" });
  }

  /** Uploads the picture. The result is ignored if the user has replaced the picture meanwhile. */
  async upload(request: (photo: string) => Promise<{ address: string; photo: string }>): Promise<void> {
    const { photo } = this;
    this.status = "uploading";
    try {
      const sent = await request(photo);
      if (this.photo === photo) Object.assign(this, sent, { status: "ready" });
    } catch (error) {
      if (this.photo === photo) this.status = "failed";
      throw error;
    }
  }

  /** Stops using the picture on the phone. If the back-end has a copy, the side still counts as ready. */
  dropPhoto(): void {
    this.photo = "";
    this.status = this.address === "" ? "missing" : "ready";
  }
}
