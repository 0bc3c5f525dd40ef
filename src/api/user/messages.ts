import { optionalListReply, type ReplyReader, successReply, withData } from "@/core/net/BaseApi";
import { asInteger, integer, list, nested, type RecordOf, record, text, truth } from "@/core/record";
import { get, post } from "./userCentre";

/** The newest message of one group of messages. */
export const NewestMessageVO = record({
  messageId: text,
  typeName: text,
  messageContent: text,
  sendTime: text,
  /** The `msgType` for loading all messages of the group. */
  typeCode: text,
  messageGroup: text,
  unreadMsgCount: integer,
});
export type NewestMessageVO = RecordOf<typeof NewestMessageVO>;

/** Values for the page that a message opens. */
export const MessageParamsVO = record({
  orderNo: text,
  url: text,
  preOrderNo: text,
  fullScreenWeb: truth,
  id: text,
  title: text,
  summary: text,
  code: text,
  name: text,
  protocolNo: text,
  aipType: asInteger.or(1),
});
export type MessageParamsVO = RecordOf<typeof MessageParamsVO>;

export const SystemMessageVO = record({
  messageId: text,
  messageDate: text,
  messageTitle: text,
  messageContent: text,
  messageType: text,
  msgActionType: text,
  params: nested(MessageParamsVO).leftOut(),
});
export type SystemMessageVO = RecordOf<typeof SystemMessageVO>;

/** An article that the user has saved. */
export const CollectionItemVO = record({
  articleType: text,
  coverUrl: text,
  managerImgUrl: text,
  managerName: text,
  postDate: text,
  summary: text,
  title: text,
  url: text,
  articlId: text,
});
export type CollectionItemVO = RecordOf<typeof CollectionItemVO>;

export interface CollectionPageVO {
  data: CollectionItemVO[];
}

const collectionPage: ReplyReader<CollectionPageVO> = {
  fromData: (data) => ({ data: list(CollectionItemVO).read(data) }),
};

const PAGE_SIZE = 20;

export const messagesApi = {
  listNewestMessages: () => get("/retail/inbox/listNewestMessage", optionalListReply(NewestMessageVO)),

  listSystemMessages: (pageNum: number, msgType: string) =>
    get("/retail/inbox/listSystemMessage", optionalListReply(SystemMessageVO), {
      pageNum,
      pageSize: PAGE_SIZE,
      msgType,
    }),

  listMyCollections: (pageNum: number) =>
    get("/retail/myCollect/listMyCollect", collectionPage, { pageNum, pageSize: PAGE_SIZE }),

  /** Makes the back-end remind the user as soon as a new fund can be bought. */
  openSubscriber: (productCode: string) =>
    post("/retail/subscriber/openSubscriber", withData(successReply), {
      subTypeEnum: "new",
      productCode,
      subSwitch: true,
    }),
};
