import type { PageRoute } from "./navigation/pages";

declare module "./navigation/pages" {
  interface Pages {
    PdfViewerPage: Page<PdfViewerArguments>;
  }
}

export interface PdfViewerArguments {
  title: string;
  /** Where the document is fetched from. */
  url?: string;
  /** The document's file, when it is on the device already. */
  path?: string;
  /** Whether the document can be shared to WeChat. */
  shareable?: boolean;
}

export const kitRoutes = {
  PdfViewerPage: { load: async () => (await import("./documents/PdfViewerPage")).PdfViewerPage },
} satisfies { PdfViewerPage: PageRoute<"PdfViewerPage"> };
