/** Gives a function that does what it is told, unless it is still busy: then a second press does nothing. */
export function oneAtATime(): <T>(action: () => Promise<T>) => Promise<T | undefined> {
  let isBusy = false;
  return async (action) => {
    if (isBusy) return undefined;
    isBusy = true;
    try {
      return await action();
    } finally {
      isBusy = false;
    }
  };
}
