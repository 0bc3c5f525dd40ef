/** Returns a function that runs an action, unless an earlier one is still running. So a second tap does nothing. */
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
