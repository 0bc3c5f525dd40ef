import { File } from "expo-file-system";

/** In bytes. */
export async function fileSize(uri: string): Promise<number> {
  return new File(uri).size;
}
