/** Loads a picture, which the browser then keeps in its cache. */
export async function prefetchImage(address: string): Promise<void> {
  new window.Image().src = address;
}
