import plugins from "expo/config-plugins.js";

const { AndroidConfig, withAndroidManifest } = plugins;

/** Android 16 turns an app on a tablet or an unfolded phone, whatever its manifest says, unless it has this. */
const property = "android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY";

export default function withUprightScreen(config) {
  return withAndroidManifest(config, (manifest) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    activity.property = [{ $: { "android:name": property, "android:value": "true" } }];
    return manifest;
  });
}
