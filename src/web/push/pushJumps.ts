import { Analytics } from "@/core/Analytics";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { inFullScreen, openArticle, openGoalPlan, openWebPage } from "../webPages";

/** The data of a push message. "ext_msg_type" decides which page opens. The other fields are the page's arguments. */
export type PushPayload = Record<string, string | undefined>;

const TICK = 500;

/** The pages that a push message opens, by its type. */
const jumps: Record<string, (payload: PushPayload) => void> = {
  "1": ({ id, title = "文章详情" }) => {
    openArticle(readInteger(id), title);
    Analytics.onEvent("PushJumpToNewsDetail");
  },
  "2": ({ url }) => isNotEmptyString(url) && openWebPage(url),
  "3": () => pushPage("NewFundListPage"),
  "4": ({ orderNo = "" }) => pushPage("OrderDetailPage", { orderNo }),
  "5": ({ code = "", name = "", protocolNo = "", aipType }) =>
    pushPage("AipPlanDetailPage", { code, name, protocolNo, tradeType: readInteger(aipType) }),
  "6": () => onceUserIsKnown(() => pushPage("IdCardReuploadPage")),
  "7": () => onceUserIsKnown(() => pushPage("RiskQuestionnairePage")),
  "9": ({ url }) => isNotEmptyString(url) && setTimeout(() => openWebPage(inFullScreen(url)), TICK),
  "13": () => pushPage("PersonalCenterPage"),
  "20": ({ code, protocolNo }) => openGoalPlan(code, protocolNo),
};

/**
 * Opens the page of a push message, or nothing if the type is unknown. Throws if the payload lacks a number that the
 * page needs.
 */
export function openPushMessage(payload: PushPayload): void {
  jumps[payload.ext_msg_type ?? ""]?.(payload);
}

function readInteger(text: string | undefined): number {
  if (!/^[+-]?\d+$/.test(text ?? "")) throw new Error("The push message lacks a number");
  return Number(text);
}

/** Waits for the user's record, which is still missing if the push message has started the app. */
function onceUserIsKnown(open: () => void): void {
  const timer = setInterval(() => {
    if (!sessionStore.user) return;
    clearInterval(timer);
    open();
  }, TICK);
}
