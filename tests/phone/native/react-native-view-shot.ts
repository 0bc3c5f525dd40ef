import { type NativeCode, nothing } from "./NativeCode";

/** One transparent point. */
const PICTURE = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg==";

export const reactNativeViewShot: NativeCode = ({ note }) => ({
  RNViewShot: {
    async captureRef() {
      note("capture");
      return PICTURE;
    },
    releaseCapture: nothing,
  },
});
