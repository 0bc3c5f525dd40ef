/** A browser has no gallery, so the picture is downloaded. */
export async function saveToGallery(address: string): Promise<void> {
  const reply = await fetch(address);
  const picture = await reply.blob();
  if (!reply.ok || !picture.type.startsWith("image/")) throw new Error("There is no picture");
  const link = document.createElement("a");
  link.href = URL.createObjectURL(picture);
  link.download = new URL(address, location.href).pathname.split("/").at(-1) ?? "";
  link.click();
  URL.revokeObjectURL(link.href);
}
