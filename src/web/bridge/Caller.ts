import type { Json, RecordType } from "@/core/record";
import type { OpenPage } from "@/ui_kit/navigation/PageStack";
import { isOwnSite, onlyOn, originOf } from "../ownSites";

/** A button that a web page puts into the app bar. */
export interface RightAction {
  type: string | undefined;
  data: string;
  onPress: () => void;
}

/** The functions by which a web page controls the app's page around it. */
export interface WebPage {
  /**
   * Whether another page can replace this one. False if this page is covered, or is only a part of a page, such as a
   * tab.
   */
  readonly isReplaceable: boolean;
  run(script: string): void;
  close(value?: unknown): void;
  /** Closes all pages above this one. */
  uncover(): void;
  setTitle(title: string | undefined): void;
  setAppBarHidden(isHidden: boolean): void;
  setRightActions(actions: RightAction[]): void;
  /** The pages that are open above this one. */
  readonly pagesAbove: OpenPage[];
  /** Completes with a picture of the web page: a PNG in base64. */
  capture(): Promise<string | undefined>;
}

/** The web page that has sent a message, and the site that the page showed then. */
export class Caller {
  readonly isOwnSite: boolean;
  private readonly site: string;

  constructor(
    readonly page: WebPage,
    from: string,
  ) {
    this.isOwnSite = isOwnSite(from);
    this.site = originOf(from) ?? "";
  }

  run(script: string): void {
    this.page.run(onlyOn([this.site], script));
  }

  /** Calls the page's function named `callback` with these values. Without a `callback`, the page wants no answer. */
  answer(callback: string | undefined, ...values: Json[]): void {
    if (callback) this.run(`${callback}(${values.map((value) => JSON.stringify(value)).join(", ")});`);
  }
}

/** Reads a JSON message. Returns `undefined` if the message isn't a JSON object, or a field has the wrong type. */
export function readMessage<T>(type: RecordType<T>, message: string | undefined): T | undefined {
  try {
    return type.read(JSON.parse(message ?? ""));
  } catch {
    return undefined;
  }
}
