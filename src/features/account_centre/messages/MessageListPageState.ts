import type { SystemMessageVO } from "@/api/user/messages";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { PagedLoader, type Portion } from "@/ui_kit/state/PagedLoader";

const PAGE_SIZE = 20;

export class MessageListPageState implements PageState {
  private readonly life = new Lifetime();
  readonly messages = new PagedLoader<SystemMessageVO>({
    life: this.life,
    load: (page) => this.load(page),
    onFailed: showFailure,
  });

  constructor(private readonly msgType: string) {}

  start(): void {
    this.messages.refresh();
  }

  dispose(): void {
    this.life.end();
  }

  private async load(page: number): Promise<Portion<SystemMessageVO>> {
    const received = await UserCenterApi.listSystemMessages(page, this.msgType);
    const shown = this.messages.rows;
    const isLast = received.length < PAGE_SIZE;
    // No inbox loses its messages: what is shown stays when a reply brings none.
    if (page === 1) return { items: received.length > 0 ? received : shown, isLast };
    // A new message moves the last one of a page to the next page.
    const known = new Set(shown.map(keyOf));
    return { items: received.filter((message) => !known.has(keyOf(message))), isLast };
  }
}

function keyOf({ messageId, messageDate, messageTitle, messageContent }: SystemMessageVO): string {
  return messageId ?? `${messageDate} ${messageTitle} ${messageContent}`;
}
