import { DefaultActivityVO } from "@/api/user/membership";
import { readStoredRecord } from "@/core/store/storedRecord";
import { currentTime, parseDateTime } from "@/core/time";

const RUNNING = "2";

/** Returns the fund house's current activity for all users, if there is one. The app loads it when it starts. */
export function runningActivity(): DefaultActivityVO | undefined {
  const activity = readStoredRecord("qlo_base_activity_config", DefaultActivityVO);
  if (activity?.activityState !== RUNNING) return undefined;
  const [begin, end] = [activity.begin, activity.end].map((text) => parseDateTime(text ?? "")?.getTime());
  const now = currentTime();
  return begin !== undefined && end !== undefined && begin < now && now < end ? activity : undefined;
}
