import plugins from "expo/config-plugins.js";

const { AndroidConfig, withAndroidManifest } = plugins;

/**
 * What else may change on an Android phone while the app goes on as it is: Android would make the app's views anew, and
 * the user would lose his page. `density` isn't among them, as React Native leaves the texts that are there as large as
 * they were: then everything begins anew in its right size (`src/app/show.ts`).
 */
const changes = ["navigation", "colorMode", "fontScale", "fontWeightAdjustment", "locale", "layoutDirection"];

export default function withConfigChanges(config) {
  return withAndroidManifest(config, (manifest) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    const known = activity["android:configChanges"].split("|");
    activity["android:configChanges"] = [...new Set([...known, ...changes])].join("|");
    return manifest;
  });
}
