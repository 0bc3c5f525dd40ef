/**
 * Reads the picture at `uri` and keeps its own type, whatever ending `name` has.
 */
export async function formFile(uri: string, name: string): Promise<Blob> {
  const blob = await (await fetch(uri)).blob();
  return new File([blob], name, { type: blob.type });
}
