import type { ReactElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";

/** The texts of a view in their order, as it is first drawn. */
export function textsOf(view: ReactElement): string[] {
  return renderToStaticMarkup(view)
    .split(/<[^>]*>/)
    .filter((text) => text.trim() !== "");
}
