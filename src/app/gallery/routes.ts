import type { PageRoute } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** `section` is the title of the group to show first. */
    GalleryPage: Page<{ section: string } | undefined>;
  }
}

interface GalleryRoutes {
  GalleryPage: PageRoute<"GalleryPage">;
}

/** Empty in a released app, which has no gallery. */
export const galleryRoutes = (
  __DEV__ || process.env.EXPO_PUBLIC_SIMULATED_WORLD === "1"
    ? { GalleryPage: { load: async () => (await import("./GalleryPage")).GalleryPage } }
    : {}
) as GalleryRoutes;
