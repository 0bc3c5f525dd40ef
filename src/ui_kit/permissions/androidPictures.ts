/**
 * What an Android of this level wants asked before an app sees pictures or adds one. Until Android 12 they belong to the
 * common storage; from Android 11 on an app may add to them unasked.
 */
export function androidPictures(level: number) {
  return {
    toSee: level > 32 ? "READ_MEDIA_IMAGES" : "READ_EXTERNAL_STORAGE",
    toAdd: level < 30 ? "WRITE_EXTERNAL_STORAGE" : undefined,
  } as const;
}
