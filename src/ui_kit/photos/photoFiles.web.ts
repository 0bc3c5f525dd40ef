export async function fileSize(uri: string): Promise<number> {
  return (await (await fetch(uri)).blob()).size;
}

export async function moveToMemory(uri: string): Promise<string> {
  return uri;
}

/** A browser keeps photographs in memory alone. */
export async function forgetPhotos(): Promise<void> {}
export const forgetSentPhotos = forgetPhotos;
export const forgetWebPhotos: (since?: number) => Promise<void> = forgetPhotos;
