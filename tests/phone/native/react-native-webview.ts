import { type NativeCode, nothing } from "./NativeCode";

export const reactNativeWebview: NativeCode = () => ({
  RNCWebViewModule: { isFileUploadSupported: async () => true, shouldStartLoadWithLockIdentifier: nothing },
});
