import { registerRootComponent } from "expo";
import { App } from "./src/app/App";
import { start } from "./src/app/start";

start();
registerRootComponent(App);
