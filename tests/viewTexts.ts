import type { ReactElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";

/** Returns the texts of a view in their order, as React first renders them. */
export function textsOf(view: ReactElement): string[] {
  return renderToStaticMarkup(view)
    .split(/<[^>]*>/)
    .filter((text) => text.trim() !== "");
}
