/**
 * In milliseconds. A tap this soon after another was meant for the view before. Phones call two taps within 300 ms a
 * double tap. Impatient users tap again within 500 ms, of which a new page takes 50 to open. Users who go back by
 * several pages tap more slowly.
 */
export const DOUBLE_TAP = 450;
