import type { ViewSource } from "@/ui_kit/navigation/pages";
import type { BannerCarouselProps } from "./BannerCarousel";
import type { FloatIconProps } from "./FloatIcon";
import type { TrendsMainTabState } from "./TrendsMainTabState";

const later = () => import("./laterBundle");

/** These parts of the first tab are loaded after its first frame, so that the app starts faster. */
export const bannerCarousel: ViewSource<BannerCarouselProps> = { load: async () => (await later()).BannerCarousel };
export const floatIconView: ViewSource<FloatIconProps> = { load: async () => (await later()).FloatIcon };
export const tabSections: ViewSource<{ state: TrendsMainTabState }> = { load: async () => (await later()).TabSections };
