import plugins from "expo/config-plugins.js";

const { AndroidConfig, withAndroidManifest } = plugins;

/**
 * Without this property Android 16 rotates the app on tablets and unfolded phones, although its manifest says portrait.
 */
const property = "android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY";

export default function withUprightScreen(config) {
  return withAndroidManifest(config, (manifest) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    activity.property = [{ $: { "android:name": property, "android:value": "true" } }];
    return manifest;
  });
}
