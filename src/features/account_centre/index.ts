export { showExchangedCardsDialog } from "./reward_mall/showExchangedCardsDialog";
export { checkAppVersion } from "./update/appVersion";
export { checkDownloadedApk, keepDownloadedApk, offerInstallation } from "./update/downloadedApk";
