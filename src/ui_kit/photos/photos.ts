import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from "expo-image-manipulator";
import {
  CameraType,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from "expo-image-picker";
import { needsCaptcha } from "@/core/net/Outcome";
import { fileSize, forgetSentPhotos } from "./photoFiles";

/** A picture on the device. */
export interface Photo {
  uri: string;
  width: number;
  height: number;
  /** In bytes. */
  size: number;
}

/** A form that hardly anything but phones can read. */
const OF_PHONES = /hei[cf]/i;

/** Lets the user choose one from the album. Completes with nothing when the user thinks better of it. */
export async function pickPhoto(): Promise<Photo | undefined> {
  const picked = await launchImageLibraryAsync({
    mediaTypes: ["images"],
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  const photo = photoIn(picked);
  // Android gives every picture as its camera wrote it.
  const isOfPhones = OF_PHONES.test(picked.assets?.[0]?.mimeType ?? "");
  return photo && isOfPhones ? writeAsJpeg(ImageManipulator.manipulate(photo.uri)) : photo;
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
export function cropPhoto({ uri }: Photo, area: PhotoArea): Promise<Photo> {
  return writeAsJpeg(ImageManipulator.manipulate(uri).crop(area));
}

/** Leaves out what the camera noted beside the picture. */
async function writeAsJpeg(picture: ImageManipulatorContext, quality = 95): Promise<Photo> {
  const image = await picture.renderAsync();
  const { uri, width, height } = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality / 100 });
  return { uri, width, height, size: await fileSize(uri) };
}

/**
 * Gives `send` the picture's address; one of more than `limit` bytes is made smaller first. No file of it stays, unless
 * the picture has to be sent again after a captcha.
 */
export async function sendPhoto<T>(photo: Photo, limit: number, send: (uri: string) => Promise<T>): Promise<T> {
  let isSentAgain = false;
  try {
    return await send(photo.size <= limit ? photo.uri : await compressImageFile(qualityFor(photo.size, limit), photo));
  } catch (error) {
    isSentAgain = needsCaptcha(error);
    throw error;
  } finally {
    if (!isSentAgain) forgetSentPhotos().catch(() => {});
  }
}

/** In percent: the larger the picture is, the coarser it becomes. */
export function qualityFor(size: number, limit: number): number {
  return Math.trunc(100 / (size / limit));
}

/** No picture is scaled down below these. */
const SMALLEST = { width: 1920, height: 1080 };

/** Writes the picture anew and completes with its address. */
async function compressImageFile(quality: number, { uri, width, height }: Photo): Promise<string> {
  const picture = ImageManipulator.manipulate(uri);
  const excess = Math.min(width / SMALLEST.width, height / SMALLEST.height);
  if (excess > 1) picture.resize({ width: Math.round(width / excess) });
  return (await writeAsJpeg(picture, quality)).uri;
}
