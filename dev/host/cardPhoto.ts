/**
 * Paints a card on a canvas, with one row of text per entry in `lines`. Without a DOM, as in a
 * plain Node process, it returns this constant image.
 */
const SINGLE_PIXEL =
  "data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8/5+hHgAHggJ/PchI7wAAAABJRU5ErkJggg==";

/** Draws the photograph of a scanned card, and returns it as a data URL. */
export function cardPhoto(side: "front" | "back", lines: string[]): string {
  if (typeof document === "undefined") return SINGLE_PIXEL;
  const canvas = document.createElement("canvas");
  [canvas.width, canvas.height] = [856, 540];
  const paint = canvas.getContext("2d") as CanvasRenderingContext2D;
  paint.fillStyle = side === "front" ? "#dfeaf3" : "#f3e6e0";
  paint.fillRect(0, 0, canvas.width, canvas.height);
  paint.fillStyle = "#4a5a6a";
  paint.font = "30px sans-serif";
  // The baselines start at 100 and are 85 apart. The five lines of a front end at 100 + 4 * 85 =
  // 440, within the height of 540.
  lines.forEach((line, row) => {
    paint.fillText(line, 60, 100 + row * 85);
  });
  if (side === "front") paint.fillRect(620, 90, 170, 210);
  paint.fillStyle = "rgba(200, 40, 40, 0.35)";
  paint.font = "bold 90px sans-serif";
  paint.fillText("样例", 620, 480);
  return canvas.toDataURL("image/jpeg", 0.8);
}
