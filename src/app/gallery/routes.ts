import type { PageRoute } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** Opens at the section of that title. */
    GalleryPage: Page<{ section: string } | undefined>;
  }
}

interface GalleryRoutes {
  GalleryPage: PageRoute<"GalleryPage">;
}

/** None in the app that ships. */
export const galleryRoutes = (
  __DEV__ || process.env.EXPO_PUBLIC_SIMULATED_WORLD === "1"
    ? { GalleryPage: { load: async () => (await import("./GalleryPage")).GalleryPage } }
    : {}
) as GalleryRoutes;
