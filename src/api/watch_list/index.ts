import { WatchListStore } from "./WatchListStore";

export { WatchListChangedEvent } from "./WatchListChangedEvent";

export const watchListStore = new WatchListStore();
