import type { Json, RecordType } from "@/core/record";
import { isOwnSite, onlyOn, originOf } from "../ownSites";
import type { WebViewPageState } from "../page/WebViewPageState";

/** The web page that sent a message, and the site it was on when it did. */
export class Caller {
  readonly isOwnSite: boolean;
  private readonly site: string;

  constructor(
    readonly page: WebViewPageState,
    from: string,
  ) {
    this.isOwnSite = isOwnSite(from);
    this.site = originOf(from) ?? "";
  }

  run(script: string): void {
    this.page.run(onlyOn([this.site], script));
  }

  /** Calls the page's function; without a name the page wants no answer. Values keep their kind and all digits. */
  answer(callback: string | undefined, ...values: Json[]): void {
    if (callback) this.run(`${callback}(${values.map((value) => JSON.stringify(value)).join(", ")});`);
  }
}

/** Reads a message; one that is no JSON object, or holds another kind of value than asked for, gives nothing. */
export function readMessage<T>(type: RecordType<T>, message: string | undefined): T | undefined {
  try {
    return type.read(JSON.parse(message ?? ""));
  } catch {
    return undefined;
  }
}
