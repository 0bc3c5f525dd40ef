import { observed } from "@/core/observed";
import { BusySign } from "@/ui_kit/state/BusySign";

/** One side of an identity card: the texts on it, its picture, and whether the picture has been uploaded. */
export class CardSide<Texts> {
  texts: Texts | undefined = undefined;
  /** The address of the picture on the phone. After the upload the picture is only kept in memory. */
  photo = "";
  /** The address of the uploaded picture at the back-end. Pictures from the album have none. */
  address = "";
  private result: "missing" | "failed" | "ready" = "missing";
  private readonly uploading = new BusySign();

  constructor() {
    observed(this);
  }

  get status(): "missing" | "uploading" | "failed" | "ready" {
    return this.uploading.isShown(this.photo) ? "uploading" : this.result;
  }

  /** Uses a picture that was uploaded before. */
  restore(address = ""): void {
    Object.assign(this, { address, result: address === "" ? "missing" : "ready" });
  }

  /** Uses a picture from the album. The back-end has already read its texts. */
  recognised(texts: Texts, photo: string): void {
    Object.assign(this, { texts, photo, address: "", result: "ready" });
  }

  /** Uses a picture from the phone's scanner, which has read its texts. The picture still has to be uploaded. */
  scanned(texts: Texts, photo: string): void {
    Object.assign(this, { texts, photo, address: "", result: "missing" });
  }

  /** Uploads the picture. The result is ignored if the user has replaced the picture meanwhile. */
  async upload(request: (photo: string) => Promise<{ address: string; photo: string }>): Promise<void> {
    const { photo } = this;
    this.result = "failed";
    await this.uploading.during(async () => {
      const sent = await request(photo);
      if (this.photo === photo) Object.assign(this, sent, { result: "ready" });
    }, photo);
  }

  /** Stops using the picture on the phone. If the back-end has a copy, the side still counts as ready. */
  dropPhoto(): void {
    this.photo = "";
    this.result = this.address === "" ? "missing" : "ready";
  }
}
