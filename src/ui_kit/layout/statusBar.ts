import { useEffect } from "react";
import { StatusBar } from "react-native";
import type { PageHandle } from "../navigation/PageHandle";
import { whileOnTop } from "../navigation/whileOnTop";

let colouredPage: PageHandle | undefined;

/** Shows the time and the battery in white while this page is on top. For pages with a colour behind the status bar. */
export function useLightStatusBar(page: PageHandle, isColoured = true): void {
  useEffect(() => {
    if (!isColoured) return;
    const begin = () => {
      colouredPage = page;
      StatusBar.setBarStyle("light-content", true);
    };
    const end = () => {
      // If the page that is now on top has a coloured status bar too, its texts must stay white.
      if (colouredPage?.id !== page.id) return;
      colouredPage = undefined;
      StatusBar.setBarStyle("dark-content", true);
    };
    return whileOnTop(page, begin, end);
  }, [page, isColoured]);
}
