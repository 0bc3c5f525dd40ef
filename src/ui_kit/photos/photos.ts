import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import {
  CameraType,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from "expo-image-picker";
import { fileSize, forgetPhotos } from "./photoFiles";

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
  return photoIn(
    await launchImageLibraryAsync({
      mediaTypes: ["images"],
      preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
    }),
  );
}

/** Lets the user take one. Completes with nothing when none was taken. */
export async function takePhoto(): Promise<Photo | undefined> {
  return photoIn(await launchCameraAsync({ mediaTypes: ["images"], cameraType: CameraType.back }));
}

function photoIn({ assets }: ImagePickerResult): Photo | undefined {
  const photo = assets?.[0];
  return photo && { uri: photo.uri, width: photo.width, height: photo.height, size: photo.fileSize ?? 0 };
}

/** A part of a picture, in its own pixels. */
export interface PhotoArea {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/** Writes that part of the picture as one of its own. */
export async function cropPhoto({ uri }: Photo, area: PhotoArea): Promise<Photo> {
  const image = await ImageManipulator.manipulate(uri).crop(area).renderAsync();
  const file = await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.95 });
  return { uri: file.uri, width: file.width, height: file.height, size: await fileSize(file.uri) };
}

/** Gives `send` the picture's address; one of more than `limit` bytes is made smaller first. No file of it stays. */
export async function sendPhoto<T>(photo: Photo, limit: number, send: (uri: string) => Promise<T>): Promise<T> {
  try {
    return await send(photo.size <= limit ? photo.uri : await compressImageFile(qualityFor(photo.size, limit), photo));
  } finally {
    forgetPhotos().catch(() => {});
  }
}

/** In percent: the larger the picture is, the coarser it becomes. */
export function qualityFor(size: number, limit: number): number {
  return Math.trunc(100 / (size / limit));
}

/** No picture is scaled down below these. */
const SMALLEST = { width: 1920, height: 1080 };

/** Writes the picture anew as a JPEG, without what the camera noted beside it, and completes with its address. */
async function compressImageFile(quality: number, { uri, width, height }: Photo): Promise<string> {
  const picture = ImageManipulator.manipulate(uri);
  const excess = Math.min(width / SMALLEST.width, height / SMALLEST.height);
  if (excess > 1) picture.resize({ width: Math.round(width / excess) });
  const image = await picture.renderAsync();
  const file = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality / 100 });
  return file.uri;
}
