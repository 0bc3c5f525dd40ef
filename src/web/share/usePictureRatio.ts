import { useEffect, useState } from "react";
import { Image } from "react-native";

/** Returns a picture's width divided by its height, or `undefined` until the picture has loaded. */
export function usePictureRatio(address: string | undefined): number | undefined {
  const [ratio, setRatio] = useState<number>();
  useEffect(() => {
    if (address) Image.getSize(address, (width, height) => setRatio(width / height));
  }, [address]);
  return ratio;
}
