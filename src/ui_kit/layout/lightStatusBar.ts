import { useEffect } from "react";
import { StatusBar } from "react-native";
import type { PageHandle } from "../navigation/PageHandle";
import { whileOnTop } from "../navigation/whileOnTop";

let lightPage: number | undefined;

/** Makes the system's signs above the page white while it is on top: for pages that begin in colour. */
export function useLightStatusBar(page: PageHandle): void {
  useEffect(() => {
    const begin = () => {
      lightPage = page.id;
      StatusBar.setBarStyle("light-content");
    };
    // Another page may have made them white by now.
    const end = () => {
      if (lightPage === page.id) StatusBar.setBarStyle("dark-content");
    };
    return whileOnTop(page, begin, end);
  }, [page]);
}
