/** Returns the base64 data in a data address, or `undefined` for another text. */
export function dataOf(image: string): string | undefined {
  const start = image.indexOf("base64,");
  return start < 0 ? undefined : image.slice(start + "base64,".length);
}

/** Returns a data address for a picture. Web pages send a data address, or only the base64 data in it. */
export function pictureAddress(image: string | undefined): string | undefined {
  if (!image) return undefined;
  const data = image.slice(image.indexOf(",") + 1);
  return `data:image/png;base64,${data.padEnd(Math.ceil(data.length / 4) * 4, "=")}`;
}
