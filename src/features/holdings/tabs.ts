import type { TabSource } from "@/ui_kit/navigation/pages";
import { TrendsMainTab } from "./first_tab/TrendsMainTab";

/** The first tab. Everything that it imports is loaded each time the app starts. */
export const trendsTab: TabSource = { view: () => TrendsMainTab };

export const wealthTab: TabSource = { load: async () => (await import("./pages")).WealthTabPage };

export const myTab: TabSource = { load: async () => (await import("./pages")).MyTabPage };
