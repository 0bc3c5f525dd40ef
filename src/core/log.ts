/**
 * Prints a line to the console of development builds. It must be a fixed text with harmless values: never a name, an
 * ID, card or mobile number, an address, a password, a token or a whole body.
 */
export function debugPrint(line: string): void {
  if (__DEV__) console.log(line);
}

/** Settings of `DebugLog`. Texts longer than `chunkLength` characters are printed in pieces. */
const debugLogSettings = {
  enabled: __DEV__,
  chunkLength: 800,
  divider: "=",
  title: " 橙舟 ",
};

export const DebugLog = {
  log(value: unknown): void {
    if (debugLogSettings.enabled) DebugLog.printLong(String(value));
  },

  printLong(text: string): void {
    const divider = debugLogSettings.divider.repeat(9);
    debugPrint(`${divider}${debugLogSettings.title}${divider}`);
    if (text.length < debugLogSettings.chunkLength) debugPrint(text);
    else DebugLog.printChunks(text);
  },

  printChunks(text: string): void {
    for (let start = 0; start < text.length; start += debugLogSettings.chunkLength) {
      debugPrint(text.slice(start, start + debugLogSettings.chunkLength));
    }
  },
};
