import { Label, type LabelProps } from "../views/Label";
import { type DecimalOptions, formatDecimal, roundTo } from "./numbers";
import { signColor } from "./riseFall";

interface ChangeLabelProps extends Omit<LabelProps, "children" | "color">, Omit<DecimalOptions, "signedPercent"> {
  value: number | undefined;
}

/** A change in percent with its sign: a rise in red, a fall in green, and no change in grey. */
export function ChangeLabel({ value, pattern, decimals = 2, font = "DIN-Medium", ...label }: ChangeLabelProps) {
  return (
    <Label font={font} color={signColor(value && roundTo(value, decimals))} {...label}>
      {formatDecimal(value, { signedPercent: true, pattern, decimals })}
    </Label>
  );
}
