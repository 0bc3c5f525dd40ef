/** Does nothing, because browsers manage their cache by themselves. */
export async function clearPictureCache(): Promise<void> {}
