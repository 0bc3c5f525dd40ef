import { Platform } from "react-native";
import type { HostSystem, NativeHost, NativeReply, NativeRequest, ReplyEnvelope } from "../../src/core/host/NativeHost";
import { followWorldClock } from "./clock";
import { methods } from "./methods";
import type { Phone, PluginCall } from "./Phone";

type AskedRequest = Pick<NativeRequest, "methodName" | "contentStr" | "requestList">;

/** What a test has set for a method: an answer, `null` for no answer, or the name of the outcome to choose. */
type SettledAnswer = null | NativeReply | Extract<ReplyEnvelope, { error: unknown }> | string;

const EMPTY: NativeReply = { result: null, replyMap: null, replyList: null };
const settled = new Map<string, SettledAnswer>();
let receive: (reply: NativeReply) => void = () => {};

/** Lets tests and developers control the simulated phone. */
const handles = {
  /** The requests that the app has sent to the phone's native code. */
  requests: [] as AskedRequest[],
  pluginCalls: [] as PluginCall[],

  emit(methodname: string, fields: Record<string, unknown> = {}): void {
    receive({ ...EMPTY, replyMap: { methodname, ...fields } });
  },

  /** Sets the answer to all further requests of a method. Without `reply`, the phone answers as usual again. */
  answer(methodName: string, reply?: SettledAnswer): void {
    if (reply === undefined) settled.delete(methodName);
    else settled.set(methodName, reply);
  },
};

const phone: Phone = {
  system: playedSystem(),
  emit: handles.emit,

  async ask(methodName, question) {
    const outcome = settled.get(methodName);
    if (typeof outcome === "string") question.outcomes[outcome]?.happens?.();
    else if (typeof document !== "undefined") (await import("./panel")).showQuestion(question);
  },

  async tell(text) {
    if (typeof document !== "undefined") (await import("./panel")).showNote(text);
  },
};

/** Simulates the phone's native code where there is none, as in a browser. */
export const simulatedHost: NativeHost & typeof handles = {
  ...handles,
  system: phone.system,

  async getMessage(request) {
    const given = take(request);
    if (given) return given.answer;
    const method = methods[request.methodName];
    if (!method) return { error: { code: "unknown-method", message: request.methodName } };
    setTimeout(() => method(phone, (request.requestList ?? []).map(String), request.contentStr));
    return { result: EMPTY };
  },

  async getMessageAsync(request) {
    const given = take(request);
    if (given) return given.answer;
    return { result: await (await import("./httpStack")).httpStack(phone.system, request) };
  },

  receiveMessage(listener) {
    receive = listener;
  },

  async callPlugin(plugin, method, argument) {
    handles.pluginCalls.push({ plugin, method, argument });
    if (plugin !== "log") return undefined;
    return method === "upload" ? (await import("./uploadLog")).uploadLog(argument, handles.pluginCalls) : true;
  },
};

/** Records the request, and returns the answer that was set for it, if there is one. */
function take(request: AskedRequest): { answer: ReplyEnvelope | undefined } | undefined {
  const { methodName, contentStr, requestList } = request;
  handles.requests.push({ methodName, contentStr, requestList });
  const answer = settled.get(methodName);
  if (answer === undefined || typeof answer === "string") return undefined;
  if (answer === null) return { answer: undefined };
  return { answer: "error" in answer ? answer : { result: { ...EMPTY, ...answer } } };
}

/** Returns the simulated phone's system. In a browser, `?host=ios` in the address simulates an iPhone. */
function playedSystem(): HostSystem {
  const played = new URLSearchParams(globalThis.location?.search).get("host") ?? Platform.OS;
  return played === "ios" ? "ios" : "android";
}

followWorldClock();
Object.assign(globalThis, { simulatedHost });
