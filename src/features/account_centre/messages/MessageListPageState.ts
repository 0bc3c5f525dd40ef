import type { SystemMessageVO } from "@/api/user/messages";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { PagedLoader, type Portion } from "@/ui_kit/state/PagedLoader";

const PAGE_SIZE = 20;

export class MessageListPageState implements PageState {
  readonly life = new Lifetime();
  readonly messages = new PagedLoader<SystemMessageVO>({
    life: this.life,
    load: (page) => this.load(page),
    keyOf: ({ messageId, messageDate, messageTitle, messageContent }) =>
      messageId ?? `${messageDate} ${messageTitle} ${messageContent}`,
    ages: true,
    onFailed: showFailure,
  });

  constructor(private readonly msgType: string) {}

  start(): void {
    this.messages.refresh();
  }

  private async load(page: number): Promise<Portion<SystemMessageVO>> {
    const received = await UserCenterApi.listSystemMessages(page, this.msgType);
    // Messages are never deleted. If a reload returns no messages, that must be an error, and the old ones stay.
    const isLost = page === 1 && received.length === 0;
    return { items: isLost ? this.messages.rows : received, isLast: received.length < PAGE_SIZE };
  }
}
