import { makeAutoObservable } from "mobx";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { MarketApi } from "@/api/market/MarketApi";
import { Lifetime } from "@/core/Lifetime";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";

export class FundDetailPageState implements PageState {
  private readonly life = new Lifetime();
  readonly detail: Loader<FundDetailVO>;

  constructor(readonly code: string) {
    this.detail = new Loader({
      life: this.life,
      load: () => MarketApi.getFundDetail(code),
      onFailed: (error) => toastFailure(error, "请求网络失败，请稍后重试"),
    });
    makeAutoObservable<FundDetailPageState, "life">(this, { life: false, detail: false });
  }

  start(): void {
    this.detail.load();
  }

  dispose(): void {
    this.life.end();
  }
}
