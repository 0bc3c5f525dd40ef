/**
 * In milliseconds. A tap this soon after another was meant for the view that the first tap has replaced. Phones call
 * two taps a double tap if the second begins within 300 ms. Impatient users tap again within 500 ms, of which a new
 * page takes 50 ms to open. Users who go back by several pages tap more slowly.
 */
export const DOUBLE_TAP = 450;
