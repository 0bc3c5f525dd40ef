import type { TabSource } from "@/ui_kit/navigation/pages";
import { TrendsMainTab } from "./first_tab/TrendsMainTab";

/** The first tab. It should import little, because everything that it imports is loaded whenever the app starts. */
export const trendsTab: TabSource = { view: () => TrendsMainTab };

export const wealthTab: TabSource = { load: async () => (await import("./pages")).WealthTabPage };

export const myTab: TabSource = { load: async () => (await import("./pages")).MyTabPage };
