import type { NativeCode } from "./NativeCode";

const models = {
  android: { brand: "google", modelName: "Pixel 8", osName: "Android", osVersion: "14" },
  ios: { brand: "Apple", modelName: "iPhone 14", osName: "iOS", osVersion: "17.4" },
};

export const expoDevice: NativeCode = ({ system }) => ({
  ExpoDevice: { ...models[system], deviceName: "phone", deviceType: 1, isDevice: true },
});
