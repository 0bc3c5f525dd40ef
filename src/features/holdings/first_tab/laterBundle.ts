export { BannerCarousel } from "./BannerCarousel";
export { FloatIcon } from "./FloatIcon";
export { TabSections } from "./TabSections";
