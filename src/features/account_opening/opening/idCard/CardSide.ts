import { observed } from "@/core/observed";

/** What is known of one side of an identity card: its texts, its picture, and whether that is good enough. */
export class CardSide<Texts> {
  texts: Texts | undefined = undefined;
  /** The picture on the device; once it was sent, in memory alone. */
  photo = "";
  /** The picture as the back-end keeps it; one from the album has no address. */
  address = "";
  status: "missing" | "uploading" | "failed" | "ready" = "missing";

  constructor() {
    observed(this);
  }

  /** Uploaded on an earlier visit. */
  restore(address = ""): void {
    Object.assign(this, { address, status: address === "" ? "missing" : "ready" });
  }

  /** Chosen from the album and recognised by the back-end. */
  recognised(texts: Texts, photo: string): void {
    Object.assign(this, { texts, photo, address: "", status: "ready" });
  }

  /** Recognised by the phone's scanner; until the picture has been uploaded, the side counts as missing. */
  scanned(texts: Texts, photo: string): void {
    Object.assign(this, { texts, photo, address: "", status: "missing" });
  }

  /** Uploads the picture. What comes of it doesn't count once another has taken its place. */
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

  /** Only an uploaded picture outlasts this. */
  dropPhoto(): void {
    this.photo = "";
    this.status = this.address === "" ? "missing" : "ready";
  }
}
