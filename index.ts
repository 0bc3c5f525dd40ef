import { configure } from "mobx";
import { App } from "./src/app/App";
import { show } from "./src/app/show";
import { start } from "./src/app/start";

// State classes assign their fields outside of MobX actions, also after an `await`. MobX would warn about that.
configure({ enforceActions: "never" });
show(App, start());
