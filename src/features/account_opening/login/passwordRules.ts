/**
 * Keeps the least password length in one place for its importers.
 */
export const SHORTEST_PASSWORD = 8;
