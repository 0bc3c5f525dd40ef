import type { Reporter, TestModule } from "vitest/node";

/** Prints the number of passed and failed tests as the last line. */
export default class ClosingLine implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]): void {
    const states = modules.flatMap((module) => [...module.children.allTests()].map((test) => test.result().state));
    const count = (state: string) => states.filter((other) => other === state).length;
    const brokenFiles = modules.filter((module) => module.state() === "failed" && module.errors().length > 0).length;
    // Waits until the other reporters have printed their results.
    setImmediate(() => console.log(`\n${count("passed")} passed, ${count("failed") + brokenFiles} failed`));
  }
}
