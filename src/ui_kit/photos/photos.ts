import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import { launchImageLibraryAsync, UIImagePickerPreferredAssetRepresentationMode } from "expo-image-picker";

/** A picture on the device. */
export interface Photo {
  uri: string;
  width: number;
  height: number;
  /** In bytes. */
  size: number;
}

/** Lets the user choose one from the album. Completes with nothing when the user thinks better of it. */
export async function pickPhoto(): Promise<Photo | undefined> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ["images"],
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  const photo = assets?.[0];
  return photo && { uri: photo.uri, width: photo.width, height: photo.height, size: photo.fileSize ?? 0 };
}

/** The address of the picture as it may be uploaded: one of more than `limit` bytes is made smaller first. */
export async function fitPhoto(photo: Photo, limit: number): Promise<string> {
  return photo.size <= limit ? photo.uri : compressImageFile(qualityFor(photo.size, limit), photo);
}

/** In percent: the larger the picture is, the coarser it becomes. */
export function qualityFor(size: number, limit: number): number {
  return Math.trunc(100 / (size / limit));
}

/** No picture is scaled down below these. */
const SMALLEST = { width: 1920, height: 1080 };

/** Writes the picture anew as a JPEG, without what the camera noted beside it, and completes with its address. */
export async function compressImageFile(quality: number, { uri, width, height }: Photo): Promise<string> {
  const picture = ImageManipulator.manipulate(uri);
  const excess = Math.min(width / SMALLEST.width, height / SMALLEST.height);
  if (excess > 1) picture.resize({ width: Math.round(width / excess) });
  const image = await picture.renderAsync();
  const file = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality / 100 });
  return file.uri;
}
