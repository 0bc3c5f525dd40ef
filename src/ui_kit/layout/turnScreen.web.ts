/** In a browser the app's own frame turns. */
export function turnScreen(): void {}
