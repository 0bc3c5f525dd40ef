import { useState } from "react";
import { View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label, type LabelProps } from "./Label";
import { type TextLine, TextRuler } from "./TextRuler";

interface ExpandableTextProps extends Omit<LabelProps, "children"> {
  text: string;
  /** The number of lines while the text isn't expanded. */
  maxLines?: number;
  /** Called after each tap on 展开 or 收起. */
  onExpandedChanged?: (isExpanded: boolean) => void;
}

const ELLIPSIS = "… ";
const EXPAND = "展开";
const COLLAPSE = " 收起";

/** Shows the first lines of a text. The link 展开 at their end shows the rest. */
export function ExpandableText({ text, maxLines = 3, onExpandedChanged, ...label }: ExpandableTextProps) {
  const [isExpanded, setIsExpanded] = useState(false);
  const [measured, setMeasured] = useState<{ text: string; lines: TextLine[] }>();
  const [linkWidth, setLinkWidth] = useState<number>();
  const lines = measured?.text === text ? measured.lines : undefined;
  const isLong = lines !== undefined && linkWidth !== undefined && lines.length > maxLines;
  const toggle = () => {
    setIsExpanded(!isExpanded);
    onExpandedChanged?.(!isExpanded);
  };
  return (
    <View>
      {!lines && (
        <TextRuler {...label} onLines={(found) => setMeasured({ text, lines: found })}>
          {text}
        </TextRuler>
      )}
      {linkWidth === undefined && (
        <TextRuler {...label} weight="500" onLines={([line]) => setLinkWidth(line?.width)}>
          {ELLIPSIS + EXPAND}
        </TextRuler>
      )}
      <Label {...label} numberOfLines={isExpanded ? undefined : maxLines}>
        {isLong && !isExpanded ? shortened(lines.slice(0, maxLines), linkWidth) : text}
        {isLong && (
          <Label {...label} role="button" onPress={toggle}>
            {!isExpanded && ELLIPSIS}
            <Label {...label} weight="500" color={AppColors.brandRed}>
              {isExpanded ? COLLAPSE : EXPAND}
            </Label>
          </Label>
        )}
      </Label>
    </View>
  );
}

/** Joins the lines, and shortens the last one so that the link 展开 fits at its end. */
function shortened(lines: TextLine[], linkWidth: number): string {
  const last = lines.at(-1);
  if (!last) return "";
  const room = Math.max(...lines.map((line) => line.width)) - linkWidth;
  const kept = Math.floor((last.text.length * room) / last.width);
  return (
    lines
      .slice(0, -1)
      .map((line) => line.text)
      .join("") + last.text.slice(0, Math.max(kept, 0)).trimEnd()
  );
}
