import type { ViewSource } from "@/ui_kit/navigation/pages";
import type { BannerCarouselProps } from "./BannerCarousel";
import type { FloatIconProps } from "./FloatIcon";
import type { TrendsMainTabState } from "./TrendsMainTabState";

const later = () => import("./laterBundle");

/** Parts of the first tab that aren't in its first frame, so that the app starts faster. */
export const bannerCarousel: ViewSource<BannerCarouselProps> = { load: async () => (await later()).BannerCarousel };
export const floatIconView: ViewSource<FloatIconProps> = { load: async () => (await later()).FloatIcon };
export const tabSections: ViewSource<{ state: TrendsMainTabState }> = { load: async () => (await later()).TabSections };
