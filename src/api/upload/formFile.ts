/** What a form of the phone's own takes for a file: where it lies and how it is called. */
export async function formFile(uri: string, name: string): Promise<Blob> {
  return { uri, name, type: name.endsWith(".png") ? "image/png" : "image/jpeg" } as unknown as Blob;
}
