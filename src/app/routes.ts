import type { RouteTable } from "@/ui_kit/navigation/pages";
import { pagesToCome } from "./pagesToCome";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    LaunchPage: Page;
    HomePage: Page<HomeArguments | undefined>;
  }
}

/** What the main tab page is asked to do when it opens. */
export interface HomeArguments {
  /** A position, or the 我的 tab by its name. */
  initTab?: number | "my";
}

/** Every page of the app by its name. */
export const routes: RouteTable = {
  ...pagesToCome,
  LaunchPage: { load: async () => (await import("./LaunchPage")).LaunchPage, still: true, swipeBack: false },
  HomePage: { load: async () => (await import("./HomePage")).HomePage, still: true, swipeBack: false },
};
