export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export type PopupSide = "left" | "top" | "right" | "bottom";

type Size = Pick<Box, "width" | "height">;

/** Returns the popup's upper left corner. A popup above or below its anchor stays within the screen's width. */
export function popupPlace(side: PopupSide, anchor: Box, popup: Size, screenWidth: number, gap = 0) {
  const middle = anchor.x + (anchor.width - popup.width) / 2;
  const beside = anchor.y + (anchor.height - popup.height) / 2;
  const between = (left: number) => Math.min(Math.max(left, 0), screenWidth - popup.width);
  switch (side) {
    case "left":
      return { left: anchor.x - popup.width - gap, top: beside };
    case "right":
      return { left: anchor.x + anchor.width + gap, top: beside };
    case "top":
      // Further to the left than the middle, so that the popup is near the name in a table row.
      return { left: between(middle - 50), top: anchor.y - popup.height - gap };
    case "bottom":
      return { left: between(middle), top: anchor.y + anchor.height + gap };
  }
}
