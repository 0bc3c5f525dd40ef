import { phoneWidth, scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";

interface TitlePictureProps {
  name: PictureName;
  height: number;
  /** How much of the height lies above the cards, which cover the rest. */
  visibleHeight: number;
}

/** The picture with the page's title. */
export function TitlePicture({ name, height, visibleHeight }: TitlePictureProps) {
  return (
    <Picture
      name={name}
      size={{ width: phoneWidth(), height: scaled(height) }}
      style={{ marginBottom: scaled(visibleHeight - height) }}
    />
  );
}
