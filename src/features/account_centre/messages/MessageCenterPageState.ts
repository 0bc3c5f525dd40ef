import { reaction } from "mobx";
import type { NewestMessageVO } from "@/api/user/messages";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { addresses } from "@/core/config/addresses";
import { eventBus } from "@/core/EventBus";
import { MessageStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { openWebPage } from "@/web/webPages";

/** The groups of messages from the community, by their `typeCode`. */
const communityNames = { "10": "点赞", "11": "新增关注", "12": "评论" };

type CommunityCode = keyof typeof communityNames;

export interface CommunityEntry {
  code: CommunityCode;
  name: string;
  unread: number;
}

export class MessageCenterPageState implements PageState {
  readonly life = new Lifetime();
  readonly newest = new Loader<NewestMessageVO[]>({
    life: this.life,
    load: () => this.loadNewest(),
    ages: true,
    isEmpty: (messages) => messages.length === 0,
    onFailed: showFailure,
  });
  /** The type codes of the groups that the user has opened since the last load. Their messages count as read. */
  private opened: string[] = [];

  constructor() {
    observed(this);
  }

  start(): void {
    this.life.add(() => eventBus.fire(new MessageStateEvent(false)));
    this.life.add(
      reaction(
        () => this.newest.isEmpty,
        (isEmpty) => isEmpty && showToast("未查询到消息"),
      ),
    );
    this.newest.load();
  }

  private async loadNewest(): Promise<NewestMessageVO[]> {
    const newest = await UserCenterApi.listNewestMessages();
    this.opened = [];
    return newest;
  }

  get communityEntries(): CommunityEntry[] {
    const messages = this.newest.value ?? [];
    if (messages.length === 0) return [];
    return Object.entries(communityNames).map(([code, name]) => {
      const newest = messages.findLast(({ typeCode }) => typeCode === code);
      return {
        code: code as CommunityCode,
        name: newest?.typeName ?? name,
        unread: newest ? this.unreadOf(newest) : 0,
      };
    });
  }

  get groups(): NewestMessageVO[] {
    return (this.newest.value ?? []).filter(({ typeCode = "" }) => !(typeCode in communityNames));
  }

  unreadOf({ typeCode = "", unreadMsgCount = 0 }: NewestMessageVO): number {
    return this.opened.includes(typeCode) ? 0 : unreadMsgCount;
  }

  openCommunityList({ code }: CommunityEntry): void {
    openWebPage(`${addresses.communitySite}communityMsgList?messageType=${code}`);
    this.opened = [...this.opened, code];
    eventBus.fire(new MessageStateEvent(false));
  }

  openGroup({ typeCode = "", typeName = "" }: NewestMessageVO): void {
    this.opened = [...this.opened, typeCode];
    pushPage("MessageListPage", { msgType: typeCode, title: typeName });
  }
}
