import QRCode from "react-native-qrcode-svg";
import { debugPrint } from "@/core/log";
import { withoutAddedParameters } from "../page/addedParameters";

/** The QR code of a poster. Its place stays empty if the text is too long for a QR code. */
export function PosterCode({ text, size }: { text: string; size: number }) {
  return (
    <QRCode
      value={withoutAddedParameters(text)}
      size={size}
      onError={({ message }: Error) => debugPrint(`QR code: ${message}`)}
    />
  );
}
