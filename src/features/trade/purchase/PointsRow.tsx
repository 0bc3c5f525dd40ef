import { Picture } from "@/ui_kit/pictures/Picture";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { CardRow } from "../common/CardRow";
import type { PointsOffer } from "./pointsDiscount";

/** Lets the user pay a part of the fee with reward points (沐可). */
export function PointsRow({ offer, isOn, onToggle }: { offer: PointsOffer; isOn: boolean; onToggle: () => void }) {
  const { canBeUsed, note } = offer;
  return (
    <CardRow accessibilityRole="checkbox" aria-checked={canBeUsed && isOn} disabled={!canBeUsed} onPress={onToggle}>
      <Picture name="static/images/ic_coin.png" size={40} />
      <TitledCell title="沐可抵扣" subtitle={note} enabled={canBeUsed} />
      <Picture name={checkPicture(canBeUsed, isOn)} size={20} />
    </CardRow>
  );
}

function checkPicture(canBeUsed: boolean, isOn: boolean) {
  if (!canBeUsed) return "static/images/ic_check_disable.png";
  return isOn ? "static/images/ic_ta_account_check.png" : "static/images/ic_ta_account_no_check.png";
}
