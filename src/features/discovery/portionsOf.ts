/** The number of funds in a request. Their codes fit into its address, and the reply is read in less than a frame. */
const PORTION = 200;

export function portionsOf(codes: string[]): string[][] {
  const count = Math.ceil(codes.length / PORTION);
  return Array.from({ length: count }, (_, index) => codes.slice(index * PORTION, (index + 1) * PORTION));
}
