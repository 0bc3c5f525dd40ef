import type { ThirdPartyBindingVO } from "@/api/user/accountSecurity";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { WeChatBindApi } from "@/api/user/WeChatBindApi";
import { isAndroid } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import type { Lifetime } from "@/core/Lifetime";
import { ApiError } from "@/core/net/envelope";
import { outcomeOf } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { readHmsCoreSupport } from "@/core/store/preferences";
import { type ExternalAccount, openProvider, type Provider, receiveExternalAccounts } from "@/features/account_opening";
import { showAlertDialog, toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";

/** The services for signing in, by the names that the back-end uses. */
const providers: Partial<Record<string, Provider>> = { wechat: "wechat", huaweiId: "huawei", appleId: "apple" };

const BOUND_ELSEWHERE = "A1275";

/** Binds the user's accounts of WeChat, Huawei and Apple, so that the user can log in with them. */
export class LoginBindings {
  readonly list: Loader<ThirdPartyBindingVO[]>;

  constructor(
    life: Lifetime,
    private readonly page: PageHandle<void>,
  ) {
    this.list = new Loader({
      life,
      load: () => UserCenterApi.getBoundThirdParties(supportsHuawei()),
      onFailed: (error) => toastFailure(error, "网络出现异常，请稍后重试"),
    });
    observed(this);
  }

  start(): void {
    receiveExternalAccounts(this.page, (account) => this.bind(account));
  }

  get rows(): ThirdPartyBindingVO[] {
    return (this.list.value ?? []).filter(({ loginNameType }) => !(isAndroid && loginNameType === "appleId"));
  }

  /** The number of rows for which the page keeps space while the list is loading. */
  get expectedRows(): number {
    return !isAndroid || supportsHuawei() ? 2 : 1;
  }

  press({ binded, name = "", loginNameType = "" }: ThirdPartyBindingVO): void {
    const provider = providers[loginNameType];
    if (!binded) {
      if (provider) openProvider(provider);
      return;
    }
    showAlertDialog(`解绑后将无法使用${name}账号登录橙舟`, {
      title: `是否解除${name}绑定`,
      leftText: "取消",
      rightText: "确认解绑",
      onRight: () => this.unbind(loginNameType),
    });
  }

  private bind(account: ExternalAccount): void {
    submitForm(
      async () => {
        await this.change(() => send(account));
        showToast("绑定成功");
      },
      (error) => {
        const isTaken = account.provider === "huawei" && error instanceof ApiError && error.code === BOUND_ELSEWHERE;
        if (isTaken) showToast("当前华为账号已存在绑定关系,不能重复绑定！");
        else toastFailure(error);
      },
    );
  }

  private unbind(kind: string): void {
    submitForm(async () => {
      await this.change(() => UserCenterApi.unbindThirdParty(kind));
      if (kind === "huaweiId") NativeBridgeApi.tell("removeHwLogin");
      showToast("解绑成功");
    });
  }

  private async change(request: () => Promise<unknown>): Promise<void> {
    const outcome = await outcomeOf(request());
    if (outcome.kind !== "refused") this.list.renew({ isChanged: true });
    if (outcome.kind !== "done") throw outcome.error;
  }
}

function supportsHuawei(): boolean {
  return isAndroid && readHmsCoreSupport() === "0";
}

function send(account: ExternalAccount): Promise<unknown> {
  switch (account.provider) {
    case "wechat":
      return new Promise((onSuccess, onError) => {
        WeChatBindApi.bindWeChat(account.profile, { onSuccess, onError });
      });
    case "huawei":
      return UserCenterApi.bindHuawei(account.authorizationCode, account.unionId);
    case "apple":
      return UserCenterApi.bindAppleId(account.identityToken, account.userId);
  }
}
