export { BannerCarousel } from "./BannerCarousel";
export { TabSections } from "./TabSections";
