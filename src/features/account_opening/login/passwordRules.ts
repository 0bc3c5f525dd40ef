export const SHORTEST_PASSWORD = 8;

/** One block over and over, such as "abababab". */
export function isRepeatedBlock(password: string): boolean {
  const longestBlock = Math.ceil(password.length / 2);
  for (let length = 1; length <= longestBlock; length++) {
    if (password.replaceAll(password.slice(0, length), "") === "") return true;
  }
  return false;
}
