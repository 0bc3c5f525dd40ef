import { onPress, showPages } from "/sites/shared/app.js";
import { fundPages } from "./funds.js";
import { guideActions, guidePages } from "./guides.js";
import { recordPages } from "./records.js";

onPress(guideActions);
showPages({ ...fundPages, ...recordPages, ...guidePages });
