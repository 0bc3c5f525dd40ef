/** So many codes fit into the address of one request, and its reply is read within a frame. */
const PORTION = 200;

export function portionsOf(codes: string[]): string[][] {
  const count = Math.ceil(codes.length / PORTION);
  return Array.from({ length: count }, (_, index) => codes.slice(index * PORTION, (index + 1) * PORTION));
}
