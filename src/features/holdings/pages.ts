export { MyTabPage } from "./my_tab/MyTabPage";
export { WealthTabPage } from "./wealth_tab/WealthTabPage";
