/** A browser looks after its pictures by itself. */
export async function clearPictureCache(): Promise<void> {}
