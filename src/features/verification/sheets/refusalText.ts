/** Parts of the back-end's messages about investors who may not trade at all. They must not learn the reason. */
const blocked = ["行内中高风险", "客户钱包状态有误", "反洗钱名单", "WS06"];
const BLOCKED = "因法律法规、监管及风险管理管理政策规定，本业务终止办理";

/** Returns the back-end's reason for a refusal, or a general text if the user must not learn the reason. */
export function refusalText(message: string): string {
  return isAboutBlockedInvestor(message) ? BLOCKED : message;
}

export function isAboutBlockedInvestor(message: string): boolean {
  return blocked.some((part) => message.includes(part));
}
