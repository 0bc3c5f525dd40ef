import { configure } from "mobx";
import { App } from "./src/app/App";
import { show } from "./src/app/show";
import { start } from "./src/app/start";

// State classes write to their own fields outside of MobX actions, also after an `await`. MobX needn't warn of that.
configure({ enforceActions: "never" });
show(App, start());
