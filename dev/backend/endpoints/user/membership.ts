/*
 * Keeps the membership points that users earn with tasks. No event adds the points: whenever the
 * membership is read, `membershipOf` tests the tasks and rewards those that are newly done.
 * `doneTasks` records what has been paid, so repeated reads add nothing. Sharing a fund is the
 * exception, rewarded when the app reports it through "/retail/member/receiveTask".
 */
import { addDays, today } from "../../calendar";
import { type Endpoints, Refusal } from "../../endpoint";
import { clientOf } from "../../trading/clients";
import { booksOf } from "../../trading/trader";
import type { Books } from "../../world/Books";
import type { Membership, User } from "../../world/User";
import type { World } from "../../world/World";

interface Task {
  taskTitle: string;
  /** Reward points, given once. */
  amount: number;
  /**
   * Judges the present state only. It may turn false again, say when the watch list is emptied,
   * without costing the user the points.
   */
  isDone(world: World, user: User): boolean;
}

const SHARE = "share";

/**
 * The keys are stored in `doneTasks`, so under a new key a task would be paid a second time.
 */
const tasks: Record<string, Task> = {
  register: { taskTitle: "注册橙舟", amount: 5, isDone: () => true },
  open: { taskTitle: "完成开户", amount: 10, isDone: (world, user) => clientOf(world, user) !== undefined },
  risk: { taskTitle: "完成风险测评", amount: 5, isDone: (world, user) => clientOf(world, user)?.risk !== undefined },
  watch: { taskTitle: "添加自选", amount: 10, isDone: (_, { watchList }) => watchList.items.length > 0 },
  buy: { taskTitle: "首次交易", amount: 20, isDone: hasTraded(({ orders }) => orders) },
  plan: { taskTitle: "首次定投", amount: 20, isDone: hasTraded(({ plans }) => plans) },
  // The back-end can't see when a fund is shared, so the app reports it.
  [SHARE]: { taskTitle: "分享基金", amount: 10, isDone: () => false },
};

/**
 * Builds a test for a task from the part of the books that counts. Without a fund account it is
 * false, and the books aren't looked up.
 */
function hasTraded(entries: (books: Books) => object): Task["isDone"] {
  return (world, user) => {
    const client = clientOf(world, user);
    return client !== undefined && Object.keys(entries(booksOf(world, client))).length > 0;
  };
}

/** Returns the membership, after adding the points for all tasks that are done by now. */
export function membershipOf(world: World, user: User): Membership {
  for (const [code, task] of Object.entries(tasks)) {
    if (task.isDone(world, user)) reward(user, code);
  }
  return user.membership;
}

/** Gives the user a task's points. Returns false if the user already has them. */
function reward({ membership }: User, code: string): boolean {
  if (membership.doneTasks.includes(code)) return false;
  // Recording the code together with the points is what keeps a task from being paid twice.
  membership.doneTasks.push(code);
  membership.points += tasks[code]?.amount ?? 0;
  return true;
}

export function registerMembership({ get, post }: Endpoints): void {
  get("/retail/member/detail", ({ world, user }) => {
    const { points, doneTasks } = membershipOf(world, user);
    // Splits the balance by source. With "register" and "open" done and 40 points, 15 come from
    // tasks and 25 from elsewhere. If the balance is below what the tasks gave, the other part is
    // shown as 0.
    const earned = doneTasks.reduce((sum, code) => sum + (tasks[code]?.amount ?? 0), 0);
    return {
      accountInfo: {
        accountStatus: "1",
        accountType: "wuzo",
        balance: points,
        invitationAwardAmount: 0,
        posAwardAmount: Math.max(0, points - earned),
        taskAwardAmount: earned,
        ratio: 1,
        uid: user.uid,
        overdueWuzoHint: `${addDays(today(), 30)}将有5沐可到期`,
      },
      memberTasks: Object.entries(tasks).map(([taskCode, { taskTitle, amount }]) => ({
        taskCode,
        taskTitle,
        amount,
        taskStatus: doneTasks.includes(taskCode) ? "d" : "u",
      })),
    };
  });

  post("/retail/member/receiveTask", ({ user, body }) => {
    if (body.taskCode !== SHARE) throw new Refusal("A0501", "任务不存在");
    // The first report earns the points and gets "s"; later ones get "d" and change nothing.
    return reward(user, SHARE) ? "s" : "d";
  });

  post("/retail/member/unlock", ({ user: { membership } }) => {
    membership.locked = false;
  });
}
