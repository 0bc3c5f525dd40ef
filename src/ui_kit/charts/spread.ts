/** Moves places apart that are closer than `distance`, and keeps them between 0 and `most` if there is room. */
export function spread(places: readonly number[], distance: number, most: number): number[] {
  const order = places.map((_, index) => index).sort((one, other) => (places[one] ?? 0) - (places[other] ?? 0));
  const moved = order.map((index) => places[index] ?? 0);
  let least = 0;
  for (const [rank, place] of moved.entries()) {
    moved[rank] = Math.max(place, least);
    least = (moved[rank] ?? 0) + distance;
  }
  let greatest = most;
  for (let rank = moved.length - 1; rank >= 0; rank--) {
    moved[rank] = Math.min(moved[rank] ?? 0, greatest);
    greatest = (moved[rank] ?? 0) - distance;
  }
  return places.map((_, index) => moved[order.indexOf(index)] ?? 0);
}
