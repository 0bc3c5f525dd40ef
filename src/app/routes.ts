import { accountCentreRoutes } from "@/features/account_centre/routes";
import { accountOpeningRoutes } from "@/features/account_opening/routes";
import { discoveryRoutes } from "@/features/discovery/routes";
import { fundDetailRoutes } from "@/features/fund_detail/routes";
import { holdingsRoutes } from "@/features/holdings/routes";
import { ordersRoutes } from "@/features/orders/routes";
import { tradeRoutes } from "@/features/trade/routes";
import { verificationRoutes } from "@/features/verification/routes";
import type { RouteTable } from "@/ui_kit/navigation/pages";
import { kitRoutes } from "@/ui_kit/routes";
import { webRoutes } from "@/web/routes";
import { galleryRoutes } from "./gallery/routes";
import type { HomeArguments } from "./home/HomeArguments";
import { HomePage } from "./home/HomePage";
import { LaunchPage } from "./launch/LaunchPage";
import type { OnboardingConfigVO } from "./onboarding/onboardingConfig";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    LaunchPage: Page;
    HomePage: Page<HomeArguments | undefined>;
    OnboardingPage: Page<{ config: OnboardingConfigVO } | undefined>;
    GuideOverlayPage: Page;
  }
}

/** Every page of the app by its name. */
export const routes: RouteTable = {
  ...kitRoutes,
  ...webRoutes,
  ...accountCentreRoutes,
  ...accountOpeningRoutes,
  ...fundDetailRoutes,
  ...verificationRoutes,
  ...tradeRoutes,
  ...holdingsRoutes,
  ...ordersRoutes,
  ...discoveryRoutes,
  ...galleryRoutes,
  LaunchPage: { view: () => LaunchPage, still: true, swipeBack: false },
  HomePage: { view: () => HomePage, still: true, swipeBack: false },
  OnboardingPage: {
    load: async () => (await import("./onboarding/OnboardingPage")).OnboardingPage,
    still: true,
    swipeBack: false,
  },
  GuideOverlayPage: {
    load: async () => (await import("./home/GuideOverlayPage")).GuideOverlayPage,
    transparent: true,
  },
};
