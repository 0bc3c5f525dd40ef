import { useState } from "react";
import { Picture } from "./Picture";
import { RemoteImage } from "./RemoteImage";

/** The logo of a bank, or a general icon if the logo is missing or can't be loaded. */
export function BankLogo({ address, size = 40 }: { address: string | undefined; size?: number }) {
  const [failed, setFailed] = useState("");
  if (!address || failed === address) return <Picture name="static/images/ic_mirvel.png" size={size} />;
  return (
    <RemoteImage
      address={address}
      fit="contain"
      style={{ width: size, height: size }}
      onError={() => setFailed(address)}
    />
  );
}
