import type { CollectionItemVO } from "@/api/user/messages";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { PagedLoader } from "@/ui_kit/state/PagedLoader";
import { articleOpener } from "../articles";

export class MyCollectionsPageState implements PageState {
  readonly life = new Lifetime();
  /** Only the latest articles. Older ones are never loaded. */
  readonly articles = new PagedLoader<CollectionItemVO>({
    life: this.life,
    load: async () => {
      const { data } = await UserCenterApi.listMyCollections(1);
      this.received(data);
      return { items: data, isLast: true };
    },
    onFailed: showFailure,
  });
  /** Whether there have been any articles. The page then gets a grey background, and keeps it. */
  hasHadCards = false;

  constructor() {
    observed(this);
  }

  start(): void {
    this.articles.refresh();
  }

  /** Opens an article, and reloads the list afterwards, because the user may have removed the article from it. */
  async openArticle({ articlId, title }: CollectionItemVO): Promise<void> {
    const open = articleOpener(articlId, title);
    if (!open) return;
    await open();
    await this.articles.renew();
  }

  private received(articles: CollectionItemVO[]): void {
    this.hasHadCards ||= articles.length > 0;
  }
}
