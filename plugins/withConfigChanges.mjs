import plugins from "expo/config-plugins.js";

const { AndroidConfig, withAndroidManifest } = plugins;

/**
 * Changes of an Android phone's settings that the app handles while it runs, in addition to those in Expo's manifest.
 * After any other change Android creates new views, so that the app starts again (`src/app/show.ts`) and the user loses
 * their page. `density` isn't listed, because React Native wouldn't resize the texts on the screen.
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
