import type { NativeCode } from "./NativeCode";

interface Options {
  keychainService?: string;
}

export const expoSecureStore: NativeCode = ({ disk }) => {
  const placeOf = (key: string, { keychainService = "first" }: Options) => `${keychainService}/${key}`;
  const unlocked = (key: string, options: Options) => {
    const place = placeOf(key, options);
    if (disk.hasLostKey && place.startsWith("first/")) throw new Error("The keychain can't be unlocked");
    return place;
  };
  const read = (key: string, options: Options) => disk.secrets.get(unlocked(key, options)) ?? null;
  const write = (value: string, key: string, options: Options) => void disk.secrets.set(unlocked(key, options), value);
  return {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string, options: Options) => read(key, options),
      getValueWithKeySync: read,
      setValueWithKeyAsync: async (value: string, key: string, options: Options) => write(value, key, options),
      setValueWithKeySync: write,
      deleteValueWithKeyAsync: async (key: string, options: Options) => void disk.secrets.delete(placeOf(key, options)),
    },
  };
};
