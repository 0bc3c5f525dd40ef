/** Returns a file for a form. In React Native, this is an object with the file's address, name and type. */
export async function formFile(uri: string, name: string): Promise<Blob> {
  return { uri, name, type: name.endsWith(".png") ? "image/png" : "image/jpeg" } as unknown as Blob;
}
