export { MyTabPage } from "./my/MyTabPage";
export { WealthTabPage } from "./wealth/WealthTabPage";
