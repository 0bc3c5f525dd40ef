import { test } from "vitest";

/** Random choices that depend only on a seed, so that a failure can be repeated. */
export class Random {
  constructor(private state: number) {}

  /** Returns a whole number from 0 to `end` - 1. */
  below(end: number): number {
    return Math.floor(this.fraction() * end);
  }

  pick<T>(list: readonly T[]): T {
    return list[this.below(list.length)] as T;
  }

  /** Returns `true` with this probability, from 0 to 1. */
  chance(probability: number): boolean {
    return this.fraction() < probability;
  }

  /** The generator "mulberry32". */
  private fraction(): number {
    this.state = (this.state + 0x6d2b79f5) | 0;
    let bits = Math.imul(this.state ^ (this.state >>> 15), 1 | this.state);
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits;
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  }
}

const { setImmediate: nextTurn } = globalThis;

/** Lets all code run that waits neither for a timer nor for a real reply. Also works with simulated timers. */
export const settled = () => new Promise<void>((resolve) => nextTurn(resolve));

/**
 * Tests `seeds` random sequences. `play` plays one of them and adds a text to `steps` for each of its steps. A failure
 * prints the seed and these steps.
 *
 * `SEEDS=20000 npm run unit AtRandom` plays more sequences, and `FROM=123 SEEDS=1` only the one with the seed 123.
 */
export function testAtRandom(
  name: string,
  seeds: number,
  play: (random: Random, steps: string[]) => void | Promise<void>,
): void {
  const { FROM = 1, SEEDS = seeds } = process.env;
  test(name, { timeout: 3_600_000 }, async () => {
    for (let seed = Number(FROM); seed < Number(FROM) + Number(SEEDS); seed++) {
      const steps: string[] = [];
      try {
        await play(new Random(seed), steps);
      } catch (error) {
        throw new Error(`Seed ${seed}: ${(error as Error).message}\n  ${steps.join("\n  ")}`, { cause: error });
      }
      // Without a pause, the connection to the simulated servers would break.
      await settled();
    }
  });
}
