import type { NativeCode } from "./NativeCode";

/** The user takes or chooses a photograph whenever the app asks for one. */
export const expoImagePicker: NativeCode = ({ disk, note }) => {
  const pick = (from: string) => async () => {
    note(from);
    const uri = `file:///data/cache/ImagePicker/${disk.files.size}.jpeg`;
    const fileSize = 3_000_000;
    disk.files.set(uri, new Uint8Array(fileSize));
    const photo = { uri, fileSize, width: 3000, height: 4000, type: "image", mimeType: "image/jpeg" };
    return { canceled: false, assets: [photo] };
  };
  return { ExponentImagePicker: { launchCameraAsync: pick("camera"), launchImageLibraryAsync: pick("album") } };
};
