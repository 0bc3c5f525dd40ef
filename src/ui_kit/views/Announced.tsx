import { Children, isValidElement, type ReactNode, useEffect, useRef } from "react";
import { announce } from "./screenReader";

interface AnnouncedProps {
  children: ReactNode;
  /** What stands there at first is read with its page or dialog. */
  isChangeOnly?: boolean;
}

/** Has phones read a text out when it appears and whenever it changes. It shows nothing. */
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
