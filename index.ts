import { configure } from "mobx";
import { App } from "./src/app/App";
import { show } from "./src/app/show";
import { start } from "./src/app/start";

// States change themselves, also after an await; nobody else writes to them.
configure({ enforceActions: "never" });
show(App, start());
