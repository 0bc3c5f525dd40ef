import { TextFormat } from "@/ui_kit/format/TextFormat";
import { Label, type LabelProps } from "@/ui_kit/views/Label";

interface AmountProps extends Omit<LabelProps, "children"> {
  text: string;
  isShown: boolean;
  /** Whether this is the main amount of its section, which has a longer mask. */
  isMain?: boolean;
}

/** An amount that the user can hide, from screen readers too. */
export function Amount({ text, isShown, isMain, ...label }: AmountProps) {
  return (
    <Label numberOfLines={1} accessibilityLabel={isShown ? undefined : "已隐藏"} {...label}>
      {TextFormat.hideable(text, isShown, isMain ? "******" : "***")}
    </Label>
  );
}
