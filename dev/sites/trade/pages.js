import { onPress, showPages } from "/sites/shared/app.js";
import { archiveActions, archivePages } from "./archive.js";
import { fundPages } from "./funds.js";
import { guideActions, guidePages } from "./guides.js";
import { recordPages } from "./records.js";

onPress({ ...guideActions, ...archiveActions });
showPages({ ...fundPages, ...archivePages, ...recordPages, ...guidePages });
