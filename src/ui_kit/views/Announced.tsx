import { Children, isValidElement, type ReactNode, useEffect, useRef } from "react";
import { announce } from "./screenReader";

interface AnnouncedProps {
  children: ReactNode;
  /** Whether only changes are read. The first text is then read together with its page or dialog. */
  isChangeOnly?: boolean;
}

/** Makes a phone's screen reader read a text when it appears and each time it changes. Renders nothing. */
export function Announced({ children, isChangeOnly = false }: AnnouncedProps) {
  const text = textIn(children);
  const known = useRef(isChangeOnly ? text : "");
  useEffect(() => {
    if (text === known.current) return;
    known.current = text;
    if (text) announce(text);
  }, [text]);
  return null;
}

function textIn(content: ReactNode): string {
  return Children.toArray(content)
    .map((part) => (isValidElement<{ children?: ReactNode }>(part) ? textIn(part.props.children) : part))
    .join("");
}
