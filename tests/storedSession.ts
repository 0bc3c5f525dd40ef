import { toBase64 } from "../src/core/base64";
import { recordAdapter } from "../src/core/store/recordAdapter";
import { ByteWriter, type StoredValue } from "../src/core/store/valueCodec";

function box(entries: ((writer: ByteWriter) => void)[]): string {
  const writer = new ByteWriter();
  for (const write of entries) writer.writeMeasured(() => write(writer));
  return toBase64(writer.take());
}

/** Returns the `localStorage` entries in which the app stores these preferences. */
export function storedPreferences(values: Record<string, StoredValue>): Record<string, string> {
  return {
    "box/preference": box(
      Object.entries(values).map(([key, value]) => (writer) => {
        writer.writeText(key);
        writer.writeValue(value);
      }),
    ),
  };
}

/** Returns the `localStorage` entries of an app that was used before, and has a session with this token. */
export function storedSession(token: string): Record<string, string> {
  const session = recordAdapter(5, { accessToken: "text" });
  return {
    ...storedPreferences({ "qlo-app-uuid": "installed-before" }),
    "box/qlo_token_data": box([
      (writer) => {
        writer.writeText("qlo_token_data");
        writer.writeByte(session.typeId);
        session.write(writer, { accessToken: token });
      },
    ]),
  };
}
