import { WatchListStore } from "./WatchListStore";

export { WatchListChangedEvent } from "./WatchListChangedEvent";
export type { WatchListStore };

export const watchListStore = new WatchListStore();
