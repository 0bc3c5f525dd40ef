import { randomBytes, randomUUID } from "node:crypto";
import type { NativeCode } from "./NativeCode";

export const expoCrypto: NativeCode = () => ({
  ExpoCrypto: {
    randomUUID: () => randomUUID(),
    getRandomBytes: (count: number) => new Uint8Array(randomBytes(count)),
    getRandomValues: (numbers: Uint8Array<ArrayBuffer>) => crypto.getRandomValues(numbers),
  },
  ExpoCryptoAES: { EncryptionKey: class {}, SealedData: class {} },
});
