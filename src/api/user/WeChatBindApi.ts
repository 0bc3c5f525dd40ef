import { addresses } from "@/core/config/addresses";
import { CallbackApi, type Callbacks } from "@/core/net/CallbackApi";

/** The user's WeChat account, as returned when they sign in with WeChat. */
export interface WeChatAccount {
  accessToken: string;
  gender: string;
  openId: string;
  outUserName: string;
  outHeadImg: string;
  unionId: string;
}

export const WeChatBindApi = {
  baseUrl: () => `${addresses.userApi}user/wechat/bind`,

  /** Binds a WeChat account to the logged-in user. */
  bindWeChat({ outHeadImg, ...account }: WeChatAccount, callbacks: Callbacks): void {
    CallbackApi.post(WeChatBindApi.baseUrl(), { ...account, out_head_img: outHeadImg }, callbacks);
  },
};
