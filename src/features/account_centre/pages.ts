export { AboutPage } from "./settings/about/AboutPage";
export { QualificationPage } from "./settings/about/QualificationPage";
export { HotFundTipSettingsPage } from "./settings/HotFundTipSettingsPage";
export { MessageSettingsPage } from "./settings/messages/MessageSettingsPage";
export { RecommendationSettingsPage } from "./settings/RecommendationSettingsPage";
export { SettingsPage } from "./settings/SettingsPage";
