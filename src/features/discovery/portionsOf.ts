/** So many codes fit into the address of one request. */
const PORTION = 400;

export function portionsOf(codes: string[]): string[][] {
  const count = Math.ceil(codes.length / PORTION);
  return Array.from({ length: count }, (_, index) => codes.slice(index * PORTION, (index + 1) * PORTION));
}
