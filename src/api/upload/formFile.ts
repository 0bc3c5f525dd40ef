/** React Native's forms take a file as an object with its address, name and type. */
export async function formFile(uri: string, name: string): Promise<Blob> {
  return { uri, name, type: name.endsWith(".png") ? "image/png" : "image/jpeg" } as unknown as Blob;
}
