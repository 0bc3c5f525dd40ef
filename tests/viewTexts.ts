import type { ReactElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";

/** What is written on a view when it is first drawn, in its order. */
export function textsOf(view: ReactElement): string[] {
  return renderToStaticMarkup(view)
    .split(/<[^>]*>/)
    .filter((text) => text.trim() !== "");
}
