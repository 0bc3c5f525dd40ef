import type { Endpoints } from "../endpoint";

/** Accepts uploaded logs without keeping them. `GET /dev/requests` shows what was sent. */
export function registerLogs({ post }: Endpoints): void {
  post("/logan/logan/upload.json", () => null);
}
