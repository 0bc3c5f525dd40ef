import type { Methods } from "./Phone";

const place = (target?: string) => (target === "shareWeChatMoments" ? "朋友圈" : "微信好友");

/** What leaves the app for WeChat or the feedback screen. The app hears no more of it. */
export const sharingMethods: Methods = {
  goLinkInvite: ({ tell }, [, title, , target]) => tell(`链接已分享到${place(target)}：${title}`),
  goLinkInviteImage: ({ tell }, [, target]) => tell(`图片已分享到${place(target)}`),
  goLinkInviteUMMin: ({ tell }, [title]) => tell(`小程序卡片已分享到微信好友：${title}`),
  goLinkJumpUMMin: ({ tell }, [path]) => tell(`微信小程序已打开：${path}`),
  goLinkJumpWXKF: ({ tell }) => tell("微信客服会话已打开"),
  gotucao: ({ tell }, [name]) => tell(`意见反馈已打开：${name}`),

  sharePDF({ tell, emit }, [, title, , target]) {
    tell(`文件已分享到${place(target)}：${title}`);
    emit("shareCallBack");
  },
};
