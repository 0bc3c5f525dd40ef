import { firstPictures } from "./firstPictures";
import type { morePictures } from "./morePictures";
import type { PictureSource } from "./PictureSource";

/** The names of all pictures of the app. */
export type PictureName = keyof typeof firstPictures | keyof typeof morePictures;

const pictures: Partial<Record<PictureName, PictureSource>> = { ...firstPictures };
let loading: Promise<void> | undefined;

export function pictureOf(name: PictureName): PictureSource | undefined {
  return pictures[name];
}

/** Returns the names of all pictures that have been loaded. */
export function pictureNames(): PictureName[] {
  return Object.keys(pictures) as PictureName[];
}

/** Loads the pictures that aren't needed when the app starts. After a failure, the next call tries again. */
export function loadMorePictures(): Promise<void> {
  loading ??= import("./morePictures")
    .then((loaded) => void Object.assign(pictures, loaded.morePictures))
    .catch(() => {
      loading = undefined;
    });
  return loading;
}
