import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from "expo-image-manipulator";
import {
  CameraType,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from "expo-image-picker";
import { fileSize, forgetSentPhotos } from "./photoFiles";

/** A photo on the phone. */
export interface Photo {
  uri: string;
  width: number;
  height: number;
  /** In bytes. */
  size: number;
}

/** The formats HEIC and HEIF, which hardly any programs outside phones can read. */
const OF_PHONES = /hei[cf]/i;

/** Lets the user choose a photo from the album. Completes with `undefined` if they cancel. */
export async function pickPhoto(): Promise<Photo | undefined> {
  const picked = await launchImageLibraryAsync({
    mediaTypes: ["images"],
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  const photo = photoIn(picked);
  // Android may return a HEIC photo, which is converted to JPEG here. iPhones convert such photos by themselves.
  const isOfPhones = OF_PHONES.test(picked.assets?.[0]?.mimeType ?? "");
  return photo && isOfPhones ? writeAsJpeg(ImageManipulator.manipulate(photo.uri)) : photo;
}

/** Lets the user take a photo. Completes with `undefined` if they cancel. */
export async function takePhoto(): Promise<Photo | undefined> {
  return photoIn(await launchCameraAsync({ mediaTypes: ["images"], cameraType: CameraType.back }));
}

function photoIn({ assets }: ImagePickerResult): Photo | undefined {
  const photo = assets?.[0];
  return photo && { uri: photo.uri, width: photo.width, height: photo.height, size: photo.fileSize ?? 0 };
}

/** A part of a photo, in pixels of the photo. */
export interface PhotoArea {
  originX: number;
  originY: number;
  width: number;
  height: number;
}

/** Writes a part of a photo to a new file. */
export function cropPhoto({ uri }: Photo, area: PhotoArea): Promise<Photo> {
  return writeAsJpeg(ImageManipulator.manipulate(uri).crop(area));
}

/** Writes a picture as JPEG, without the data that the camera has added, such as the place. */
async function writeAsJpeg(picture: ImageManipulatorContext, quality = 95): Promise<Photo> {
  const image = await picture.renderAsync();
  const { uri, width, height } = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality / 100 });
  return { uri, width, height, size: await fileSize(uri) };
}

/**
 * Calls `send` with the address of the photo, which is compressed if it has more than `limit` bytes. Then deletes the
 * photo's files.
 */
export async function sendPhoto<T>(photo: Photo, limit: number, send: (uri: string) => Promise<T>): Promise<T> {
  try {
    return await send(photo.size <= limit ? photo.uri : await compressImageFile(qualityFor(photo.size, limit), photo));
  } finally {
    forgetSentPhotos().catch(() => {});
  }
}

/** Returns the JPEG quality, in percent, for a photo with more than `limit` bytes. It is lower for larger photos. */
export function qualityFor(size: number, limit: number): number {
  return Math.trunc(100 / (size / limit));
}

/** In pixels. Photos aren't scaled down below this size. */
const SMALLEST = { width: 1920, height: 1080 };

/** Writes a compressed copy of a photo, and completes with its address. */
async function compressImageFile(quality: number, { uri, width, height }: Photo): Promise<string> {
  const picture = ImageManipulator.manipulate(uri);
  const excess = Math.min(width / SMALLEST.width, height / SMALLEST.height);
  if (excess > 1) picture.resize({ width: Math.round(width / excess) });
  return (await writeAsJpeg(picture, quality)).uri;
}
