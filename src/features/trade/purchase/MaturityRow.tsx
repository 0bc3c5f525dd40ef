import { useState } from "react";
import { Picture } from "@/ui_kit/pictures/Picture";
import { TitledCell } from "@/ui_kit/views/TitledCell";
import { CardRow } from "../common/CardRow";
import { type Maturity, maturityTexts, showMaturitySheet } from "./maturitySheet";

/** Explains what can happen at the end of a rolling fund's period. The user's choice isn't sent with the purchase. */
export function MaturityRow() {
  const [marked, setMarked] = useState<Maturity>("roll");
  const [chosen, setChosen] = useState<Maturity>("roll");
  const { title, detail } = maturityTexts[chosen];
  const choose = () => showMaturitySheet({ texts: maturityTexts, marked, onMark: setMarked, onDone: setChosen });
  return (
    <CardRow onPress={choose}>
      <TitledCell title={title} subtitle={detail} />
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </CardRow>
  );
}
