import { firstPictures } from "./firstPictures";
import type { morePictures } from "./morePictures";
import type { PictureSource } from "./PictureSource";

/** The names by which the app calls its pictures. */
export type PictureName = keyof typeof firstPictures | keyof typeof morePictures;

const pictures: Partial<Record<PictureName, PictureSource>> = { ...firstPictures };
let loading: Promise<void> | undefined;

export function pictureOf(name: PictureName): PictureSource | undefined {
  return pictures[name];
}

/** All that are loaded by now. */
export function pictureNames(): PictureName[] {
  return Object.keys(pictures) as PictureName[];
}

/** Fetches the pictures that the start can do without. After a failure the next call tries again. */
export function loadMorePictures(): Promise<void> {
  loading ??= import("./morePictures")
    .then((loaded) => void Object.assign(pictures, loaded.morePictures))
    .catch(() => {
      loading = undefined;
    });
  return loading;
}
