import type { Endpoints } from "../endpoint";

/** Takes the logs that users send in; what came can be seen among the requests. */
export function registerLogs({ post }: Endpoints): void {
  post("/logan/logan/upload.json", () => null);
}
