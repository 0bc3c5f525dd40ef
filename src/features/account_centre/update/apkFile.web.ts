import axios from "axios";
import type * as phone from "./apkFile";

/** Downloads the package without storing it, because a browser can't install it. The returned path is invented. */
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
