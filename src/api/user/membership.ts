import { envelopeReply, listReply, recordReply } from "@/core/net/BaseApi";
import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import { userCentre } from "./userCentre";

export const PointsAccountVO = record({
  accountStatus: text,
  accountType: text,
  balance: real,
  invitationAwardAmount: real,
  posAwardAmount: real,
  taskAwardAmount: real,
  ratio: real,
  uid: integer,
  /** Tells of points that will expire. */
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
  getMemberDetail: () =>
    userCentre.call({ method: "GET", path: "/retail/member/detail", reply: recordReply(MemberDetailVO) }),

  /** Claims the reward for sharing; completes with "s" when the task was newly done, with nothing when logged out. */
  async receiveMemberTask(): Promise<string | undefined> {
    if (!sessionStore.isLoggedIn) return undefined;
    return userCentre.call(
      { method: "POST", path: "/retail/member/receiveTask", reply: { fromData: text.read } },
      { taskCode: "share" },
    );
  },

  unlockMember: () => userCentre.call({ method: "POST", path: "/retail/member/unlock", reply: envelopeReply }),

  getDefaultActivity: () =>
    userCentre.call({
      method: "GET",
      path: "/retail/activity/defaultActivity",
      reply: recordReply(DefaultActivityVO),
    }),

  listHomeActivities: () =>
    userCentre.call({ method: "GET", path: "/retail/activity/home", reply: listReply(ActivityVO) }),
};
