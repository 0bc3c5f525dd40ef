/** Unit tests draw nothing, and have no document for pictures. */
export function Image(): null {
  return null;
}
