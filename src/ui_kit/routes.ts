import type { PageRoute } from "./navigation/pages";

declare module "./navigation/pages" {
  interface Pages {
    PdfViewerPage: Page<PdfViewerArguments>;
  }
}

export interface PdfViewerArguments {
  title: string;
  /** The address that the document is downloaded from. */
  url?: string;
  /** The path of the document's file, if it is already on the phone. */
  path?: string;
  /** Whether the document can be shared to WeChat. */
  shareable?: boolean;
}

export const kitRoutes = {
  PdfViewerPage: { load: async () => (await import("./documents/PdfViewerPage")).PdfViewerPage },
} satisfies { PdfViewerPage: PageRoute<"PdfViewerPage"> };
