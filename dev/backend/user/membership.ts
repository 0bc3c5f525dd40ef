import { type Endpoints, Refusal } from "../endpoint";
import { addDays, today } from "../market/calendar";
import { userInfo } from "./login";
import type { User } from "./users";

interface Task {
  taskTitle: string;
  /** Reward points. */
  amount: number;
}

/** What earns reward points once, by code. */
const tasks = {
  register: { taskTitle: "注册橙舟", amount: 5 },
  open: { taskTitle: "完成开户", amount: 10 },
  risk: { taskTitle: "完成风险测评", amount: 5 },
  watch: { taskTitle: "添加自选", amount: 10 },
  buy: { taskTitle: "首次买入", amount: 20 },
  plan: { taskTitle: "首次定投", amount: 20 },
  share: { taskTitle: "分享基金", amount: 5 },
} satisfies Record<string, Task>;

/** Gives a task's points; false when it was done before. */
export function completeTask({ membership }: User, code: keyof typeof tasks): boolean {
  if (membership.doneTasks.includes(code)) return false;
  membership.doneTasks.push(code);
  membership.points += tasks[code].amount;
  return true;
}

export function registerMembership({ get, post }: Endpoints): void {
  get("/retail/member/info", ({ world, user }) => userInfo(world, user));

  get("/retail/member/detail", ({ user: { uid, membership } }) => {
    const done = Object.entries(tasks).filter(([code]) => membership.doneTasks.includes(code));
    const earned = done.reduce((sum, [, { amount }]) => sum + amount, 0);
    return {
      accountInfo: {
        accountStatus: "1",
        accountType: "wuzo",
        balance: membership.points,
        invitationAwardAmount: 0,
        posAwardAmount: Math.max(0, membership.points - earned),
        taskAwardAmount: earned,
        ratio: 1,
        uid,
        overdueWuzoHint: `${addDays(today(), 30)}将有5沐可到期`,
      },
      memberTasks: Object.entries(tasks).map(([taskCode, task]) => ({
        taskCode,
        ...task,
        taskStatus: membership.doneTasks.includes(taskCode) ? "d" : "u",
      })),
    };
  });

  post("/retail/member/receiveTask", ({ user, body }) => {
    if (body.taskCode !== "share") throw new Refusal("A0501", "任务不存在");
    return completeTask(user, "share") ? "s" : "d";
  });

  post("/retail/member/unlock", ({ user: { membership } }) => {
    membership.locked = false;
  });
}
