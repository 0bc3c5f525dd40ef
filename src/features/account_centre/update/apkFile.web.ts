import axios from "axios";
import type * as phone from "./apkFile";

/** A browser has no place for packages: the file is fetched and named, but not kept. */
export const downloadApk: typeof phone.downloadApk = async (address, version, onProgress) => {
  await axios.get(address, {
    responseType: "blob",
    onDownloadProgress: ({ loaded, total }) => {
      if (total) onProgress((loaded * 100) / total);
    },
  });
  return `/simulated/qlo_releasev${version}_${Date.now()}.apk`;
};

export const hasRoomForApk = () => true;

export const deleteApks = () => {};
