import { expoApplication } from "./expo-application";
import { expoAsset } from "./expo-asset";
import { expoClipboard } from "./expo-clipboard";
import { expoConstants } from "./expo-constants";
import { expoCrypto } from "./expo-crypto";
import { expoDevice } from "./expo-device";
import { expoDomWebview } from "./expo-dom-webview";
import { expoFileSystem } from "./expo-file-system";
import { expoFont } from "./expo-font";
import { expoImage } from "./expo-image";
import { expoImageManipulator } from "./expo-image-manipulator";
import { expoImagePicker } from "./expo-image-picker";
import { expoMediaLibrary } from "./expo-media-library";
import { NativeModule } from "./expo-modules-core";
import { expoNetwork } from "./expo-network";
import { expoScreenOrientation } from "./expo-screen-orientation";
import { expoSecureStore } from "./expo-secure-store";
import { expoSplashScreen } from "./expo-splash-screen";
import { expoSystemUi } from "./expo-system-ui";
import { expoVideo } from "./expo-video";
import type { Device, NativeCode } from "./NativeCode";
import { network } from "./react-native/network";
import { system } from "./react-native/system";
import { reactNativePermissions } from "./react-native-permissions";
import { reactNativeSafeAreaContext } from "./react-native-safe-area-context";
import { reactNativeScreens } from "./react-native-screens";
import { reactNativeSvg } from "./react-native-svg";
import { reactNativeViewShot } from "./react-native-view-shot";
import { reactNativeWebview } from "./react-native-webview";

/** The simulated native code of React Native (`system` and `network`) and of each other package. */
const packages: NativeCode[] = [
  system,
  network,
  expoApplication,
  expoAsset,
  expoClipboard,
  expoConstants,
  expoCrypto,
  expoDevice,
  expoDomWebview,
  expoFileSystem,
  expoFont,
  expoImage,
  expoImageManipulator,
  expoImagePicker,
  expoMediaLibrary,
  expoNetwork,
  expoScreenOrientation,
  expoSecureStore,
  expoSplashScreen,
  expoSystemUi,
  expoVideo,
  reactNativePermissions,
  reactNativeSafeAreaContext,
  reactNativeScreens,
  reactNativeSvg,
  reactNativeViewShot,
  reactNativeWebview,
];

/** Returns all native modules of a phone by name. Each also gets the functions for event listeners. */
export function nativeModules(device: Device): Record<string, object | null> {
  const answers = packages.flatMap((code) => Object.entries(code(device)));
  return Object.fromEntries(
    answers.map(([name, module]) => [name, module && Object.assign(new NativeModule(), module)]),
  );
}
