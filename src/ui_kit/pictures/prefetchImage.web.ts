/** The browser keeps what it has loaded once. */
export async function prefetchImage(address: string): Promise<void> {
  new window.Image().src = address;
}
