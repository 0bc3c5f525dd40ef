/**
 * In milliseconds. When a view has just appeared, a tap within this time was meant for the view before it. Impatient
 * users tap twice within 500 ms, and a new page takes 50 ms to open. Users who go back by several pages tap more
 * slowly.
 */
export const DOUBLE_TAP = 450;
