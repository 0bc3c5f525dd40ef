import { defineConfig } from "vitest/config";

const root = import.meta.dirname;

export default defineConfig({
  // False as in the exported build, so that `debugPrint` prints nothing.
  define: { __DEV__: "false" },
  resolve: {
    alias: [
      { find: /^@\//, replacement: `${root}/src/` },
      { find: /^react-native$/, replacement: "react-native-web" },
      { find: /^(react-native-(svg|safe-area-context))$/, replacement: "$1/lib/module/index.js" },
      { find: /^(.*)\.ttf$/, replacement: `${root}/tests/noFont.ts` },
    ],
    extensions: [".web.ts", ".web.tsx", ".web.js", ".ts", ".tsx", ".mjs", ".js", ".json"],
  },
  test: {
    env: {
      EXPO_PUBLIC_ENVIRONMENT: "4",
      EXPO_PUBLIC_SIMULATED_WORLD: "1",
      // The simulated phone is set to China's time, wherever the tests run.
      TZ: "Asia/Shanghai",
      // The tests only send requests to servers on this machine, which a company's proxy couldn't reach.
      no_proxy: "*",
    },
    silent: "passed-only",
    reporters: ["default", "./tests/closingLine.ts"],
    projects: [
      {
        extends: true,
        test: {
          name: "unit",
          include: ["src/**/*.test.{ts,tsx}", "dev/**/*.test.ts"],
          setupFiles: ["./tests/unitSetup.ts"],
          testTimeout: 30_000,
          hookTimeout: 30_000,
          server: { deps: { inline: [/react-native/, /expo/, /mobx-react-lite/] } },
        },
      },
      {
        extends: true,
        test: { name: "phones", include: ["tests/phone/*.test.ts"], testTimeout: 600_000 },
      },
      {
        extends: true,
        test: {
          name: "journeys",
          include: ["tests/**/*.journey.ts"],
          // A test waits half a minute for a single thing to appear (`poll`), but may take longer as a whole on a slow
          // machine.
          testTimeout: 300_000,
          hookTimeout: 300_000,
          expect: { poll: { timeout: 30_000 } },
          maxWorkers: 3,
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
