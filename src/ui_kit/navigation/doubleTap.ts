/**
 * In milliseconds. A press this soon after another was meant for what the first one has changed: phones call two taps one
 * double tap when the second begins within 300 of the first, and impatient ones follow within 500, of which a page or a
 * sheet needs the first 50 to open. Whoever goes back by several pages presses more slowly.
 */
export const DOUBLE_TAP = 450;
