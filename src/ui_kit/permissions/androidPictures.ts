/**
 * Returns Android's permissions for reading pictures (`toSee`) and for saving one (`toAdd`) at an API level. Up to
 * Android 12 (level 32), reading needs the permission for all shared files. From Android 11 (level 30) on, saving needs
 * no permission.
 */
export function androidPictures(level: number) {
  return {
    toSee: level > 32 ? "READ_MEDIA_IMAGES" : "READ_EXTERNAL_STORAGE",
    toAdd: level < 30 ? "WRITE_EXTERNAL_STORAGE" : undefined,
  } as const;
}
