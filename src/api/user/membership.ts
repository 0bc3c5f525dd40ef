import { envelopeReply, listReply, recordReply } from "@/core/net/BaseApi";
import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import { get, post } from "./userCentre";

export const PointsAccountVO = record({
  accountStatus: text,
  accountType: text,
  balance: real,
  invitationAwardAmount: real,
  posAwardAmount: real,
  taskAwardAmount: real,
  ratio: real,
  uid: integer,
  /** A text about points that will expire soon. */
  overdueWuzoHint: text,
});
export type PointsAccountVO = RecordOf<typeof PointsAccountVO>;

export const MemberTaskVO = record({ taskCode: text, taskTitle: text, amount: integer, taskStatus: text });
export type MemberTaskVO = RecordOf<typeof MemberTaskVO>;

export const MemberDetailVO = record({
  accountInfo: nested(PointsAccountVO).leftOut(),
  memberTasks: list(MemberTaskVO).leftOut(),
});
export type MemberDetailVO = RecordOf<typeof MemberDetailVO>;

export const ActivityTipsVO = record({ tips: text });
export type ActivityTipsVO = RecordOf<typeof ActivityTipsVO>;

export const DefaultActivityVO = record({
  activityName: text,
  activityLink: text,
  begin: text,
  end: text,
  userPrompt: truth,
  activityState: text,
  tips: nested(ActivityTipsVO).from("ext").leftOut(),
});
export type DefaultActivityVO = RecordOf<typeof DefaultActivityVO>;

/** One activity of the activity centre. */
export const ActivityVO = record({
  userPrompt: truth,
  activityName: text,
  activityLink: text,
  activityState: text,
  activityImgUrl: text,
  userPower: text,
  actionType: text,
  begin: text,
  end: text,
  unqualifiedUserMsg: text,
  isFullScreen: truth,
});
export type ActivityVO = RecordOf<typeof ActivityVO>;

export const membershipApi = {
  getMemberDetail: () => get("/retail/member/detail", recordReply(MemberDetailVO)),

  /**
   * Claims the reward for sharing. Completes with "s" if the task was done for the first time, or with `undefined` if
   * nobody is logged in.
   */
  async receiveMemberTask(): Promise<string | undefined> {
    if (!sessionStore.isLoggedIn) return undefined;
    return post("/retail/member/receiveTask", { fromData: text.read }, { taskCode: "share" });
  },

  unlockMember: () => post("/retail/member/unlock", envelopeReply),

  getDefaultActivity: () => get("/retail/activity/defaultActivity", recordReply(DefaultActivityVO)),

  listHomeActivities: () => get("/retail/activity/home", listReply(ActivityVO)),
};
