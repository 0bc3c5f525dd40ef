/*
 * Installs the packages, prints the local address, then starts Expo offline on `PORT`, or 8010.
 */
import { installPackages, runPackage } from "./setup.mjs";

const port = process.env.PORT ?? "8010";

installPackages();
console.log(`\n  橙舟 is being started. Open http://localhost:${port} in a browser.\n`);
runPackage("expo", ["start", "--port", port], { EXPO_NO_TELEMETRY: "1", EXPO_OFFLINE: "1", BROWSER: "none" });
