import type { TabSource } from "@/ui_kit/navigation/pages";
import { TrendsMainTab } from "./first_tab/TrendsMainTab";

/** The app opens with this one: all that it imports is loaded with the start. */
export const trendsTab: TabSource = { view: () => TrendsMainTab };

export const wealthTab: TabSource = { load: async () => (await import("./pages")).WealthTabPage };

export const myTab: TabSource = { load: async () => (await import("./pages")).MyTabPage };
