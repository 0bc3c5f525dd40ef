/**
 * In milliseconds. A press this soon after another was meant for what the first one has changed: phones call two taps one
 * double tap when the second begins within 300 of the first, and it takes its own time. Whoever goes back by several
 * pages, or answers one question after the other, presses more slowly.
 */
export const DOUBLE_TAP = 400;
