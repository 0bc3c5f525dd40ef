import { Label } from "@/ui_kit/views/Label";

/** The fund and the amount of an order. */
export function FundLine({ name, amount = "" }: { name: string; amount?: string }) {
  return (
    <Label size={15} weight="500" lineHeight={1.5}>
      {`${name} `}
      <Label size={16} font="DIN-Bold">
        {amount}
      </Label>
    </Label>
  );
}
