import { SharedPrefsStore } from "./appStores";

const OPEN = "u";
const DONE = "d";

/** Marks the open reward tasks whose title has `word` as done on this phone, and tells whether there was one. */
export async function finishRewardTask(word: string): Promise<boolean> {
  const tasks = ((await SharedPrefsStore.readTaskList()) ?? []).map((task) => {
    const [title = "", status] = task.split("|");
    return { task, title, isFinished: title.includes(word) && status === OPEN };
  });
  const finished = tasks.filter(({ isFinished }) => isFinished);
  if (finished.length === 0) return false;
  const others = tasks.filter(({ isFinished }) => !isFinished);
  await SharedPrefsStore.saveTaskList([
    ...others.map(({ task }) => task),
    ...finished.map(({ title }) => `${title}|${DONE}`),
  ]);
  return true;
}
