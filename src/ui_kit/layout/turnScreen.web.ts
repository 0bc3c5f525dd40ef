/** Does nothing in a browser, because `AppFrame` turns the app there. */
export function turnScreen(): void {}
