import { routesTo } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** Completes with what the web page closed itself with. */
    WebViewPage: Page<WebViewArguments, unknown>;
    SharePanel: Page<SharePanelArguments>;
    FundManagerCommentPage: Page<{ url: string }>;
    HelpVideoListPage: Page;
    HelpVideoPlayerPage: Page<{ url: string }>;
    PrivacyDocumentsPage: Page;
  }
}

interface WebViewArguments {
  url: string;
  title?: string;
  /** A name by which web pages find it again among the open ones. */
  windowName?: string;
}

/** A link with its title or text, or a poster: its picture by address or as base64 data, and what its code says. */
interface SharePanelArguments {
  url?: string;
  image?: string;
  qrCodeUrl?: string;
  linkTitle?: string;
  linkContent?: string;
}

const pages = () => import("./pages");

export const webRoutes = {
  ...routesTo(pages, [
    "WebViewPage",
    "FundManagerCommentPage",
    "HelpVideoListPage",
    "HelpVideoPlayerPage",
    "PrivacyDocumentsPage",
  ]),
  ...routesTo(pages, ["SharePanel"], { transparent: true }),
};
