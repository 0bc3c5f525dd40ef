export function developmentOrigin(): string {
  return window.location.origin;
}
