import type { Reporter, TestModule } from "vitest/node";

/** Ends the run with the one line that tells the count to whoever reads the output. */
export default class ClosingLine implements Reporter {
  onTestRunEnd(modules: readonly TestModule[]): void {
    const states = modules.flatMap((module) => [...module.children.allTests()].map((test) => test.result().state));
    const count = (state: string) => states.filter((other) => other === state).length;
    const brokenFiles = modules.filter((module) => module.state() === "failed" && module.errors().length > 0).length;
    // Once the other reporters have printed theirs.
    setImmediate(() => console.log(`\n${count("passed")} passed, ${count("failed") + brokenFiles} failed`));
  }
}
