import type { NativeCode } from "./NativeCode";

export const expoSecureStore: NativeCode = ({ disk: { secrets } }) => ({
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
    getValueWithKeySync: (key: string) => secrets.get(key) ?? null,
    setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
    setValueWithKeySync: (value: string, key: string) => void secrets.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
  },
});
