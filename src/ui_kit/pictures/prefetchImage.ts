/** Gets a picture of the network ready, to show without one. */
export async function prefetchImage(address: string): Promise<void> {
  const { Image } = await import("expo-image");
  await Image.prefetch(address);
}
