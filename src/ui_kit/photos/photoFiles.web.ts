export async function fileSize(uri: string): Promise<number> {
  return (await (await fetch(uri)).blob()).size;
}

export async function moveToMemory(uri: string): Promise<string> {
  return uri;
}

/** Does nothing, because a browser keeps photos only in memory. */
export async function forgetPhotos(): Promise<void> {}
export const forgetSentPhotos = forgetPhotos;
export const forgetWebPhotos: (since?: number) => Promise<void> = forgetPhotos;
