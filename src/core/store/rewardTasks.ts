import { SharedPrefsStore } from "./appStores";
import { sessionStore } from "./SessionStore";

const OPEN = "u";
const DONE = "d";

/**
 * Marks the user's first open reward task whose title contains `word` as done on this phone. Completes with `true` if
 * there was such a task.
 */
export async function finishRewardTask(word: string): Promise<boolean> {
  if (!sessionStore.isLoggedIn) return false;
  const tasks = (await SharedPrefsStore.readTaskList()) ?? [];
  const finished = tasks.find((task) => {
    const [title = "", status] = task.split("|");
    return title.includes(word) && status === OPEN;
  });
  if (!finished) return false;
  const [title] = finished.split("|");
  await SharedPrefsStore.saveTaskList([...tasks.filter((task) => task !== finished), `${title}|${DONE}`]);
  return true;
}
