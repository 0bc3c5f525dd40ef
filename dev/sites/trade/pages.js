import { onPress, showPages } from "/sites/shared/app.js";
import { archivePages } from "./archive.js";
import { cashActions, cashPages } from "./cash.js";
import { earningsActions, earningsPages } from "./earnings.js";
import { entryActions, entryPages } from "./entries.js";
import { fundPages } from "./funds.js";
import { goalActions, goalPages } from "./goals.js";
import { guideActions, guidePages } from "./guides.js";
import { highEndActions, highEndPages } from "./highEnd.js";
import { holdingActions, holdingPages } from "./holdings.js";
import { recordActions, recordPages } from "./records.js";

onPress({
  ...holdingActions,
  ...earningsActions,
  ...cashActions,
  ...goalActions,
  ...highEndActions,
  ...entryActions,
  ...recordActions,
  ...guideActions,
});

showPages({
  ...fundPages,
  ...archivePages,
  ...holdingPages,
  ...earningsPages,
  ...cashPages,
  ...goalPages,
  ...highEndPages,
  ...entryPages,
  ...recordPages,
  ...guidePages,
});
