import { type NativeCode, nothing } from "./NativeCode";

/** A PNG of one pixel. */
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
