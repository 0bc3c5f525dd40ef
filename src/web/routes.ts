import { routesTo } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** Completes with the value that the web page passes when it closes itself. */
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
  /** A name by which other web pages can close all pages above this one. */
  windowName?: string;
}

/** A link (`url`) with its title or text, or a poster, whose picture is at `url` or in `image` as base64 data. */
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
