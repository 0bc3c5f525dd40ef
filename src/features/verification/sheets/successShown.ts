/** How long the user sees that it worked before the sheet makes room for what follows. */
export function successShown(): Promise<void> {
  return new Promise((resolve) => {
    setTimeout(resolve, 1_000);
  });
}
