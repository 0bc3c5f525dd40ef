/** What the back-end says of investors who may not trade at all. They aren't told why. */
const blocked = ["行内中高风险", "客户钱包状态有误", "反洗钱名单", "WS06"];
const BLOCKED = "因法律法规、监管及风险管理管理政策规定，本业务终止办理";

/** The back-end's words about what it refused, as far as they are meant for the user. */
export function refusalText(message: string): string {
  return isOfBlocked(message) ? BLOCKED : message;
}

export function isOfBlocked(message: string): boolean {
  return blocked.some((part) => message.includes(part));
}
