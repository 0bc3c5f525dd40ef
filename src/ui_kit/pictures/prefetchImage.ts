/** Loads a picture into the cache, so that it can be shown later without a network. */
export async function prefetchImage(address: string): Promise<void> {
  const { Image } = await import("expo-image");
  await Image.prefetch(address);
}
