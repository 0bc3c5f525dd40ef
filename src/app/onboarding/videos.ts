/** One for each page of the introduction. */
export const videos: number[] = [];
