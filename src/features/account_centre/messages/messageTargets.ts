import { MessageParamsVO, type SystemMessageVO } from "@/api/user/messages";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { inFullScreen, openGoalPlan, openWebPage } from "@/web/webPages";
import { articleOpener } from "../articles";

/** In characters. A longer text doesn't fit on the message's card. */
const LONG_TEXT = 100;

const noParams = MessageParamsVO.read({});

const typesWithAction = ["1", "3", "4", "5", "6", "7", "8"];

const isWebPage = ({ messageType, msgActionType }: SystemMessageVO) => messageType === "2" && msgActionType === "url";

/** Whether the message's card has a button. */
export function hasAction(message: SystemMessageVO): boolean {
  return typesWithAction.includes(message.messageType ?? "") || isWebPage(message);
}

export const isAboutAvatar = ({ messageContent = "" }: SystemMessageVO) => messageContent.includes("头像");

/** Returns a function that opens the message's page or its whole text. `undefined` if a press does nothing. */
export function openerOf(message: SystemMessageVO): (() => unknown) | undefined {
  const { messageType, messageTitle, messageContent = "" } = message;
  const {
    id,
    title,
    url,
    orderNo = "",
    code = "",
    name = "",
    protocolNo = "",
    aipType: tradeType = 1,
  } = message.params ?? noParams;
  const read = () => pushPage("MessageDetailPage", { message });
  switch (messageType) {
    case "1":
      return articleOpener(id, title);
    case "3":
      return () => pushPage("NewFundListPage");
    case "4":
      return () => pushPage("OrderDetailPage", { orderNo });
    case "5":
      return () => pushPage("AipPlanDetailPage", { code, name, protocolNo, tradeType });
    case "6":
      return () => pushPage("IdCardReuploadPage");
    case "7":
      return () => pushPage("RiskQuestionnairePage");
    case "8":
      return isAboutAvatar(message) ? () => pushPage("PersonalCenterPage") : read;
    case "9":
      return url ? () => openWebPage(inFullScreen(url)) : undefined;
    case "13":
      return () => pushPage("PersonalCenterPage");
    case "20":
      return () => openGoalPlan(code, protocolNo);
  }
  if (isWebPage(message)) return url ? () => openWebPage(url, messageTitle) : undefined;
  return messageContent.length > LONG_TEXT ? read : undefined;
}
