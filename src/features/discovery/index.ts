export { unwatch } from "./unwatch";
