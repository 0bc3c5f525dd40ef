export { PrivacyDocumentsPage } from "./documents/PrivacyDocumentsPage";
export { FundManagerCommentPage } from "./funds/FundManagerCommentPage";
export { HelpVideoListPage } from "./help/HelpVideoListPage";
export { HelpVideoPlayerPage } from "./help/HelpVideoPlayerPage";
export { WebPageView, WebViewPage } from "./page/WebPageView";
export { SharePanel } from "./share/SharePanel";
