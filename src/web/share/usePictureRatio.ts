import { useEffect, useState } from "react";
import { Image } from "react-native";

/** The width of a picture by its height, once the picture is there. */
export function usePictureRatio(address: string | undefined): number | undefined {
  const [ratio, setRatio] = useState<number>();
  useEffect(() => {
    if (address) Image.getSize(address, (width, height) => setRatio(width / height));
  }, [address]);
  return ratio;
}
