/** The data of a data address; nothing for another text. */
export function dataOf(image: string): string | undefined {
  const start = image.indexOf("base64,");
  return start < 0 ? undefined : image.slice(start + "base64,".length);
}

/** A data address of the picture, whatever form a page gave it in. */
export function pictureAddress(image: string | undefined): string | undefined {
  if (!image) return undefined;
  const data = image.slice(image.indexOf(",") + 1);
  return `data:image/png;base64,${data.padEnd(Math.ceil(data.length / 4) * 4, "=")}`;
}
